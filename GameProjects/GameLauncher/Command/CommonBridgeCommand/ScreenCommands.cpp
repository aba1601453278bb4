/*
 * Opens the host's pages and panels under guards and lets a listener follow its operation bar. The
 * user panel also needs a source, which is looked up by the current game's name in the game
 * config.
 */
#include "GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "engine/core/Strings.h"
#include "foundation/Log.h"

namespace GameLauncher {

void OpenWebViewCommand::ExecuteCore(const WebViewStruct& page) {
    Guard([&] { AppBridge::OpenWebView(page.url, page.webHalf, page.webResId, page.localUrlExtra, page.background); });
}

void OpenHyperLinkCommand::ExecuteCore(const std::string& base64Str) {
    if (!base64Str.empty()) Guard([&] { AppBridge::OpenHyperLink(base64Str); });
}

void OpenUserPanelCommand::ExecuteCore(const std::string& json) {
    // The lookups stand inside the guard too, so that an exception from them ends here as one from
    // the host does.
    Guard([&] {
        auto gameName = Launcher::Model<GameStartParamsModel>()->GameName();
        AppBridge::OpenUserPanel(json, GetSource(gameName), ToLower(gameName), false);
    });
}

std::string OpenUserPanelCommand::GetSource(const std::string& gameName) const {
    auto game = ParseEnum<EGameName>(gameName);
    auto* config = game ? Launcher::Model<GameConfigModel>()->GetGameConfigData(*game) : nullptr;
    if (config && !config->UserPanelSource.empty()) return config->UserPanelSource;
    // Reached for an unknown name and for a missing or empty source; the end of the line tells
    // which. The empty text does not keep the panel from opening.
    Log::Error(this, "getSource gameName:", gameName, game ? " source is null or empty!" : " change EGameName failed!");
    return "";
}

Subscription ShowAppOperateChangedCommand::ExecuteCore(std::function<void(bool)> listener) {
    auto host = Launcher::Service<AppBridgeService>();
    // Without a host or a listener the caller still gets a subscription, though an empty one.
    return host && listener ? host->IsShowAppOperate().Subscribe(std::move(listener)) : Subscription();
}

} // namespace GameLauncher
