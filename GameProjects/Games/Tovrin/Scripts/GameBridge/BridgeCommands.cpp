#include "Tovrin/Scripts/GameBridge/BridgeCommands.h"
#include "GameLauncher/Common/OrDefault.h"
#include "GameLauncher/GameLauncherContext.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/core/Json.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "kit/bridge/app/AppBridgeService.h"

namespace Tovrin {
namespace {

template <class Method, class... A> void TellHost(Method method, A... arguments) {
    if (auto bridge = Game::Service<GameBridgeService>()) Guard([&] { std::invoke(method, *bridge, arguments...); });
}

} // namespace

ECheckVersionResult CheckResVersionCommand::ExecuteCore(const ResVersionStruct& versions) {
    return OrDefault(ECheckVersionResult::ResVersionTooLow,
                     [&] { return Game::Service<GameBridgeService>()->CheckResVersion(versions); });
}

Task<std::optional<SeasonLevelResource>> GetSeasonLevelResourceCommand::ExecuteCore(int levelId) {
    auto answer = std::make_shared<std::optional<std::string>>();
    try {
        if (auto bridge = Game::Service<GameBridgeService>())
            bridge->GetSeasonLevelResource(levelId, [answer](std::string json) { *answer = std::move(json); });
        co_await Wait::Until([answer] { return answer->has_value(); }, Token());
        co_return ReadJson<std::optional<SeasonLevelResource>>(**answer);
    } catch (const std::exception& error) {
        Log::Exception(error);
        co_return std::nullopt;
    }
}

void CloseAllPanelCommand::ExecuteCore() {
    Guard([] { AppBridgeService::CloseAllDialogs(); });
}

void OpenDailyTaskPanelCommand::ExecuteCore() { TellHost(&GameBridgeService::OpenDailyTaskPanel); }

void OpenSeasonRewardPanelCommand::ExecuteCore(int seasonId) {
    TellHost(&GameBridgeService::OpenSeasonRewardPanel, seasonId);
}

void OpenSeasonScheduleCommand::ExecuteCore() { TellHost(&GameBridgeService::OpenSeasonSchedule); }

void OpenEmotionPanelCommand::ExecuteCore(std::function<void(std::string)> handler) {
    TellHost(&GameBridgeService::OpenEmotionPanel, handler);
}

void OpenShortcutPanelCommand::ExecuteCore(std::function<void(std::string, std::string)> handler) {
    TellHost(&GameBridgeService::OpenShortcutPanel, handler);
}

void ShowTabMaskCommand::ExecuteCore(bool isShow, int r, int g, int b, int a) {
    TellHost(&GameBridgeService::ShowTabMask, isShow, r, g, b, a);
}

void SwitchToRankCommand::ExecuteCore() { TellHost(&GameBridgeService::SwitchToRank); }

void SwitchToRecordCommand::ExecuteCore() { TellHost(&GameBridgeService::SwitchToRecord); }

void RegisterAreaClickCommand::ExecuteCore(std::function<void()> handler) {
    if (auto host = Launcher::Service<AppBridgeService>()) host->RegisterOnAndroidAppAreaClicked(std::move(handler));
}

void RegisterGameMainContrlChangedCommand::ExecuteCore(std::function<void(bool)> handler) {
    Guard([&] { Game::Service<GameBridgeService>()->RegisterGameMainContrlChangedListener(handler); });
}

} // namespace Tovrin
