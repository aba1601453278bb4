/*
 * Carries out the host calls that need more than plain forwarding: a fallback result, a wait for a
 * JSON answer, or a call to AppBridgeService.
 */
#include "Tovrin/Scripts/GameBridge/BridgeCommands.h"
#include "GameLauncher/GameLauncherContext.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/core/Json.h"
#include "engine/tasks/TaskSource.h"
#include "foundation/Log.h"
#include "kit/bridge/app/AppBridgeService.h"

namespace Tovrin {

ECheckVersionResult CheckResVersionCommand::ExecuteCore(const ResVersionStruct& versions) {
    return OrDefault(ECheckVersionResult::ResVersionTooLow,
                     [&] { return Game::Service<GameBridgeService>()->CheckResVersion(versions); });
}

Task<std::optional<SeasonLevelResource>> GetSeasonLevelResourceCommand::ExecuteCore(int levelId) {
    TaskSource<std::string> source;
    auto answer = Attach(source.Task(), Token());
    try {
        // The callback becomes the only owner of the source. If the host stays silent and the
        // callback is let go, the source goes with it and the wait is cancelled. `answer` has to
        // be taken beforehand, since `source` is empty from here on.
        Game::Service<GameBridgeService>()->GetSeasonLevelResource(
            levelId, [source = std::exchange(source, nullptr)](std::string json) { source.Complete(std::move(json)); });
        co_return ReadJson<std::optional<SeasonLevelResource>>(co_await answer);
    } catch (const std::exception& error) {
        Log::Exception(error);
        co_return std::nullopt;
    }
}

void CloseAllPanelCommand::ExecuteCore() {
    Guard([] { AppBridgeService::CloseAllDialogs(); });
}

void RegisterAreaClickCommand::ExecuteCore(std::function<void()> handler) {
    if (auto host = Launcher::Service<AppBridgeService>()) host->RegisterOnAndroidAppAreaClicked(std::move(handler));
}

} // namespace Tovrin
