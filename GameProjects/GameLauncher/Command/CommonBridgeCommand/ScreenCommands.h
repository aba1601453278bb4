#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "kit/bridge/app/AppBridgeService.h"

// The host app's own screens and bars. A failure is logged and goes no further.

namespace GameLauncher {

struct WebViewStruct {
    std::string url;
    // Half as high as the screen.
    bool webHalf = false;
    // For a page that the host carries itself: its id, and what the host appends to its address.
    int webResId = -1;
    std::string localUrlExtra;
    // ARGB.
    std::string background = "#F2000000";
};

class OpenWebViewCommand : public BaseCommand<const WebViewStruct&> {
    void ExecuteCore(const WebViewStruct& page) override;
};

class CloseAllWebViewCommand : public ServiceCall<&AppBridge::CloseAllWebView> {};

// Does nothing for an empty link.
class OpenHyperLinkCommand : public BaseCommand<const std::string&> {
    void ExecuteCore(const std::string& base64Str) override;
};

class OpenBackpackCommand : public ServiceCall<&AppBridge::OpenBackpack> {};
class OpenRechargeCommand : public ServiceCall<&AppBridge::OpenRecharge> {};

// Takes the user as JSON.
class OpenUserPanelCommand : public BaseCommand<const std::string&> {
    void ExecuteCore(const std::string& json) override;
    std::string GetSource(const std::string& gameName) const;
};

// Shows or hides the host's operation bar.
class ShowAppOperateCommand : public ServiceCall<&AppBridgeService::ShowAppOperate> {};
// Tells the listener at once whether that bar shows, and then of every change.
class ShowAppOperateChangedCommand : public BaseCommandResult<Subscription, std::function<void(bool)>> {
    Subscription ExecuteCore(std::function<void(bool)> listener) override;
};

class UpdateStatusBarTextCommand : public ServiceCall<&AppBridge::UpdateStatusBarText> {};
// Asks the host to leave the game, after a question to the user if wanted.
class CloseGameToAppCommand : public ServiceCall<&AppBridge::CloseGame> {};

} // namespace GameLauncher
