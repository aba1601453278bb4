#pragma once
#include "Tovrin/Scripts/FightContext/Define/SongQuizViewDefines.h"
#include "framework/mvs/BaseCommand.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Tovrin {

// Starts a new SongFightContext inside the call, in place of any other, and runs its frames until it ends.
class StartFightCommand : public BaseCommandResultAsync<bool> {
    Task<bool> ExecuteCore() override;
};

// For the keys that leave a battle: FightController::DisposeController with its request, not waited for.
class EndFightCommand : public BaseCommand<EnumQuitGameReasonType> {
    void ExecuteCore(EnumQuitGameReasonType reasonType) override;
};

} // namespace Tovrin
