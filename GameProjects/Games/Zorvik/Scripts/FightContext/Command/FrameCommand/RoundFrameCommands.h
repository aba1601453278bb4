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

// A frame that first shows how the last round ended, and then takes its own state into the model.
template <class TInfo> class AfterRoundFrameCommand : public FightFrameCommand<TInfo> {
    void WriteModel() override { this->WriteEvents(); }
};

class RoundStartFrameCommand : public AfterRoundFrameCommand<IM_RoundStartInfo> {
    Task<> Show() override;
    Task<> ShowRound();
};

class DyingFrameCommand : public AfterRoundFrameCommand<IM_DyingInfo> {
    Task<> Show() override;
};

// Ends with the settlement on the screen.
class GameOverFrameCommand : public AfterRoundFrameCommand<IM_GameOverInfo> {
    Task<> Show() override;
    Task<> ShowTeamBeaten();
    Task<> ShowGameOver();
};

} // namespace Zorvik
