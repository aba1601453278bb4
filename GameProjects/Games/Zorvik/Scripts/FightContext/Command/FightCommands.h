#pragma once
#include "Zorvik/Scripts/FightContext/Service/FightApiService.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Zorvik {

// Take both from the game's context: they outlive the fight's.

// Begins the fight that the player sits in, and lasts as long as its frames run: do not wait for it.
class StartZorvikFightCommand : public BaseCommandResultAsync<bool> {
    Task<bool> ExecuteCore() override;
};

struct FightClose {
    // With a reason the server is first asked to end the play.
    std::optional<EDeletePlayReason> forceQuitReason = {};
    bool isBackToHome = true;
};

// False when the server has not ended the play, and the fight goes on.
class CloseZorvikFightCommand : public BaseCommandResultAsync<bool, FightClose> {
    Task<bool> ExecuteCore(FightClose how) override;
};

// The home gets ready behind a fight that is about to close: this resumes when its data have come and its entrance is
// over, or overdue. It stays hidden until RevealHome.
Task<> LoadHomeHidden();
void RevealHome();

} // namespace Zorvik
