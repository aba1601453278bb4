#pragma once
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/LevelGroups.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// PENDING: gives the level that is picked, or null. Cancelling it closes the list.
class OpenSwitchLevelViewCommand
    : public BaseCommandResultAsync<const LevelConfigData*, LevelGroups, Held<BaseMediator>> {
    Task<const LevelConfigData*> ExecuteCore(LevelGroups, Held<BaseMediator>) override { co_return nullptr; }
};

} // namespace Zorvik
