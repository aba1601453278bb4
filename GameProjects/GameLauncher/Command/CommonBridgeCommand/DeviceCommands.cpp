/*
 * Puts the launcher's own rules before the host's vibration and microphone calls: the user's
 * option and the arguments are checked first, and a refused or failed permission ends in a toast
 * and false.
 */
#include "GameLauncher/Command/CommonBridgeCommand/DeviceCommands.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Common/Toast/ToastCommand.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/OptionModel.h"
#include "foundation/Log.h"

namespace GameLauncher {
namespace {
// Level 1 gives 10, level 2 gives 100 and any other 200, so 7 counts as 3.
int MillisecondsOf(int levelId) {
    constexpr int Tick = 10, Short = 100, Long = 200;
    return levelId == 1 ? Tick : levelId == 2 ? Short : Long;
}
} // namespace

void SetVibrateCommand::ExecuteCore(int levelId, int duration) {
    auto options = Context()->GetModel<OptionModel>();
    // A context without options vibrates.
    if (options && !options->IsVibrateOn().Value()) return;
    // Only a call with neither a level nor a duration is an error: (0, -1) is one, (0, 50) is not.
    if (levelId <= 0 && duration < 0) return Log::Error(this, "levelId Or duration error");
    Guard([&] { AppBridge::SetVibrate(duration >= 0 ? duration : MillisecondsOf(levelId)); });
}

Task<bool> RequestMicPermissionCommand::ExecuteCore() {
    bool isGranted = false;
    try {
        // Attached, for a refusal after the game's end must not be told to the next.
        isGranted = co_await Attach(AppBridge::RequestMicPermission(), Token());
    } catch (const std::exception&) {
    }
    if (!isGranted) Launcher::Command<ToastCommand>()->Execute(CommonLanguages::Get(ELanguageKey::MicrophoneNeeded));
    co_return isGranted;
}

} // namespace GameLauncher
