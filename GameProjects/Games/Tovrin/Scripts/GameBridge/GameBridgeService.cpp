/*
 * Connects the game to the host's Android plug-in: calls go out through `_plugin`, and answers
 * come back through proxies of the host's Java interfaces. One lasting listener, set up in
 * OnStart, carries the host's notices, while Answering makes a new proxy for each question.
 * OnDestroy cuts both directions.
 */
#include "Tovrin/Scripts/GameBridge/GameBridgeService.h"

namespace Tovrin {

void GameBridgeService::OnStart() {
    _plugin = HostObject(AndroidClassName);
    // Its canEnterOtherRoom and refreshHomePage are answered on the common listener.
    _listener = HostProxy::Create("com.zv.libostrel.callback.IAppToOstrelTovrin");
    _listener->On("onNotifyActiveStatus", [this](int status) { OnGameMainContrlChangedEvent(status == 1); });
    _listener->On("onNotifyTabToHome", [this] { OnNotifyTabToHomeEvent(); });
    // Comes after the handlers are in place, so that a notice sent during the call already finds
    // them.
    _plugin.Call("initialize", _listener);
}

void GameBridgeService::OnDestroy() {
    OnGameMainContrlChangedEvent.Clear();
    OnNotifyTabToHomeEvent.Clear();
    if (_listener) _listener->Disconnect();
    // `_plugin` is emptied before the release, so calls made from then on do nothing.
    if (auto plugin = std::exchange(_plugin, {})) plugin.Call("release");
}

template <class... A>
std::shared_ptr<HostProxy> GameBridgeService::Answering(const char* method, std::function<void(A...)> callback) const {
    auto proxy = HostProxy::Create("com.zv.libostrel.callback.IOstrelToAppSongQuizCallback");
    // The proxy owns this handler, so a strong pointer to itself would keep it alive for good. It
    // disconnects before the callback runs, which leaves a second answer without effect.
    proxy->On(method, [weak = std::weak_ptr(proxy), callback, token = Token()](A... answer) {
        if (auto answered = weak.lock()) answered->Disconnect();
        if (callback && !token.IsCancelled()) callback(answer...);
    });
    return proxy;
}

void GameBridgeService::OpenEmotionPanel(std::function<void(std::string)> callback) {
    auto answer = Answering("onEmotionSelected", std::move(callback));
    _panel.Ask(answer);
    Call("openEmotionPanel", answer);
}

void GameBridgeService::OpenShortcutPanel(std::function<void(std::string, std::string)> callback) {
    auto answer = Answering("onShortcutSelected", std::move(callback));
    _panel.Ask(answer);
    Call("openShortcutPanel", answer);
}

void GameBridgeService::GetSeasonLevelResource(int levelId, std::function<void(std::string)> callback) const {
    auto answer = Answering("onSeasonLevelResourceReceived", std::move(callback));
    answer->DisconnectAfter(int(AnswerLimit::Description));
    Call("getSeasonLevelResource", levelId, answer);
}

ECheckVersionResult GameBridgeService::CheckResVersion(const ResVersionStruct& versions) const {
    // Without the plug-in there is nobody to ask, and the versions pass as up to date.
    if (!_plugin) return ECheckVersionResult::Latest;
    return ECheckVersionResult(_plugin.Call<int>("checkResVersion", versions.ostrelCommonUrl, versions.ostrelGameUrl,
                                                 versions.appUrl, versions.minVersion, versions.audioUrl));
}

} // namespace Tovrin
