#pragma once
#include "Zorvik/Scripts/FightContext/Command/FrameCommand/FightFrameCommandBase.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"

namespace Zorvik {

// The fight's screen takes the lobby's place, and makes its entrance.
class GameStartFrameCommand : public FightFrameCommand<IM_GameStartInfo> {
    void WriteModel() override;
    Task<> Show() override;
    Task<> LeaveLobby();
};

// The next three take their state into the model only after they have shown how the last round ended.

class RoundStartFrameCommand : public FightFrameCommand<IM_RoundStartInfo> {
    void WriteModel() override { WriteEvents(); }
    Task<> Show() override;
    Task<> ShowRound();
};

class DyingFrameCommand : public FightFrameCommand<IM_DyingInfo> {
    void WriteModel() override { WriteEvents(); }
    Task<> Show() override;
};

// Ends with the settlement on the screen.
class GameOverFrameCommand : public FightFrameCommand<IM_GameOverInfo> {
    void WriteModel() override { WriteEvents(); }
    Task<> Show() override;
    Task<> ShowTeamBeaten();
    Task<> ShowGameOver();
};

} // namespace Zorvik
