#pragma once
#include "Zorvik/Scripts/Views/SelectGameModeView/LevelGroups.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// Gives the level that is picked from the list, or null. Cancelling it closes the list.
class OpenSwitchLevelViewCommand
    : public BaseCommandResultAsync<const LevelConfigData*, LevelGroups, Held<BaseMediator>> {
    Task<const LevelConfigData*> ExecuteCore(LevelGroups groups, Held<BaseMediator> parent) override;
};

} // namespace Zorvik
