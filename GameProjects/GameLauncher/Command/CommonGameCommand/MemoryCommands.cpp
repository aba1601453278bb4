/*
 * Releases free memory in timed rounds while the app is in the background, and answers whether the
 * device is short of memory, with false when that cannot be told.
 */
#include "GameLauncher/Command/CommonGameCommand/MemoryCommands.h"
#include "GameLauncher/Common/OrDefault.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/ApplicationFocusModel.h"
#include "GameLauncher/Model/EnvironmentModel.h"
#include "engine/io/Application.h"
#include "engine/tasks/Wait.h"

namespace GameLauncher {

Task<> ForceGCCommand::ExecuteCore(int count, float duration) {
    auto focus = Context()->GetModel<ApplicationFocusModel>();
    // The focus is checked before each wait, not after it. With a duration of 1 and the focus back
    // after 0.5 seconds, one release still follows at 1 second, then the loop ends.
    for (int made = 0; made < count && !focus->HasFocus(); made++) {
        co_await Wait::Seconds(duration, Token());
        Application::ReleaseFreeMemory();
    }
}

bool IsLowMemoryEnvironmentCommand::ExecuteCore() {
    return OrDefault(false, [] { return Launcher::Model<EnvironmentModel>()->IsLowMemoryEnvironment(); });
}

} // namespace GameLauncher
