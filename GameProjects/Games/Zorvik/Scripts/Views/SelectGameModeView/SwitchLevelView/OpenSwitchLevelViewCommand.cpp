/*
 * Opens the level list under the parent mediator and waits for its answer.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/SwitchLevelView/OpenSwitchLevelViewCommand.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SwitchLevelView/SwitchLevelMediator.h"
#include "foundation/Log.h"

namespace Zorvik {

Task<const LevelConfigData*> OpenSwitchLevelViewCommand::ExecuteCore(LevelGroups groups, Held<BaseMediator> parent) {
    try {
        co_return co_await ViewHelper::LoadSubView<SwitchLevelMediator>(parent)->Show(groups, Token());
    } catch (const std::exception& error) {
        // A failure is logged and gives null, so the caller sees the same result as when nothing
        // is picked.
        Log::Exception(error);
        co_return nullptr;
    }
}

} // namespace Zorvik
