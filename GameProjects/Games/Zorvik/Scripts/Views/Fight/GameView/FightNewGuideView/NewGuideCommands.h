#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Zorvik {

// The guide's fight begins and ends by commands of the game's context, which hold the loading overlay.

// True when the guide's fight has taken the home's place. A failure is logged, and leaves no fight and no voice room.
class StartFightNewGuideCommand : public BaseCommandResultAsync<bool> {
    Task<bool> ExecuteCore() override;
    Task<bool> Begin();
};

// Goes home from a guide that was finished, or skipped, and tells the server until it hears.
class CloseFightNewGuideCommand : public BaseCommandResultAsync<bool, bool> {
    Task<bool> ExecuteCore(bool isFinishNewGuide) override;
};

} // namespace Zorvik
