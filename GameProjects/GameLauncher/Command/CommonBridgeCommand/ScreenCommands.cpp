#include "GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/HostBridge.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "engine/core/Strings.h"
#include "foundation/Log.h"

namespace GameLauncher {

void OpenWebViewCommand::ExecuteCore(const WebViewStruct& page) {
    WithHostBridge([&](auto& host) {
        host.OpenWebView(page.url, page.webHalf, page.webResId, page.localUrlExtra, page.background);
    });
}

void CloseAllWebViewCommand::ExecuteCore() {
    WithHostBridge([](auto& host) { host.CloseAllWebView(); });
}

void OpenHyperLinkCommand::ExecuteCore(const std::string& base64Str) {
    if (!base64Str.empty()) Guard([&] { HostBridge()->OpenHyperLink(base64Str); });
}

void OpenBackpackCommand::ExecuteCore(EBackpackPageType pageType) {
    Guard([&] { HostBridge()->OpenBackpack(pageType); });
}

void OpenRechargeCommand::ExecuteCore() {
    Guard([] { HostBridge()->OpenRecharge(); });
}

void OpenUserPanelCommand::ExecuteCore(const std::string& json) {
    WithHostBridge([&](auto& host) {
        auto gameName = Launcher::Model<GameStartParamsModel>()->GameName();
        host.OpenUserPanel(json, GetSource(gameName), ToLower(gameName), false);
    });
}

std::string OpenUserPanelCommand::GetSource(const std::string& gameName) const {
    auto game = ParseEnum<EGameName>(gameName);
    auto* config = game ? Launcher::Model<GameConfigModel>()->GetGameConfigData(*game) : nullptr;
    if (config && !config->UserPanelSource.empty()) return config->UserPanelSource;
    Log::Error(this, "getSource gameName:", gameName, game ? " source is null or empty!" : " change EGameName failed!");
    return "";
}

void ShowAppOperateCommand::ExecuteCore(bool isShow, bool isShowAnim) {
    WithHostBridge([&](auto& host) { host.ShowAppOperate(isShow, isShowAnim); });
}

Subscription ShowAppOperateChangedCommand::ExecuteCore(std::function<void(bool)> listener) {
    auto host = HostBridge();
    return host && listener ? host->IsShowAppOperate().Subscribe(std::move(listener)) : Subscription();
}

void UpdateStatusBarTextCommand::ExecuteCore(bool isTextDark) {
    Guard([&] { HostBridge()->UpdateStatusBarText(isTextDark); });
}

void CloseGameToAppCommand::ExecuteCore(bool isShowDialog, const std::string& showMsg) {
    WithHostBridge([&](auto& host) { host.CloseGame(isShowDialog, showMsg); });
}

} // namespace GameLauncher
