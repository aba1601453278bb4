/*
 * Links the game with the host app's plug-in in both directions. What the host starts comes in
 * through one listener and goes to the registered handlers. What the game asks goes out with a
 * callback of its own, whose answer completes a task, and Ask binds that task to the caller's
 * token and the service's. OnStart has to come first, since _plugin is empty until then.
 */
#include "Zorvik/Scripts/GameContext/Service/GameBridgeService.h"

namespace Zorvik {

namespace {

std::shared_ptr<HostProxy> NewCallback() {
    return HostProxy::Create("com.zv.libostrel.callback.IOstrelToAppZorvikCallback");
}

// Either panel may answer with either kind.
std::shared_ptr<HostProxy> PanelCallback(std::function<void(EmotionChoice)> handler) {
    auto callback = NewCallback();
    // An emote belongs to no group, so groupName stays empty.
    callback->On("onEmotionSelected", [handler](std::string json) { handler({EEmotionType::Emotion, json}); });
    callback->On("onShortcutSelected",
                 [handler](std::string text, std::string group) { handler({EEmotionType::Shortcut, text, group}); });
    return callback;
}

} // namespace

void GameBridgeService::OnStart() {
    _plugin = HostObject(AndroidClassName);
    _listener = HostProxy::Create("com.zv.libostrel.callback.IAppToOstrelZorvik");
    _listener->On("inviteToGame", [this](std::string targetInfo) { _onInviteUserToGame(targetInfo); });
    _listener->On("acceptInvite", [this](std::string matchId) { _onAcceptInvite(matchId); });
    _listener->On("startMatch", [this] { _onOpenSelectLevel(); });
    // The listener is handed over only when its three handlers are in place, so no early call from
    // the host is lost.
    _plugin.Call("initialize", _listener);
}

void GameBridgeService::OnDestroy() {
    // The handlers are dropped before the listener is cut off and the plug-in released, so nothing
    // reaches their owners during the close.
    RegisterListener({}, {}, {});
    if (_listener) _listener->Disconnect();
    // The member is emptied before the release, so a later Call does nothing and a second close
    // releases nothing.
    if (auto plugin = std::exchange(_plugin, {})) plugin.Call("release");
}

void GameBridgeService::RegisterListener(std::function<void(std::string)> onInviteUserToGame,
                                         std::function<void(std::string)> onAcceptInvite,
                                         std::function<void()> onOpenSelectLevel) {
    _onInviteUserToGame = std::move(onInviteUserToGame);
    _onAcceptInvite = std::move(onAcceptInvite);
    _onOpenSelectLevel = std::move(onOpenSelectLevel);
}

void GameBridgeService::OpenShortcutPanel(std::function<void(EmotionChoice)> handler) {
    // The answer may come long after the call, so the game's token is looked at when it arrives,
    // not when the panel opens.
    auto callback = PanelCallback([handler, game = Token()](EmotionChoice choice) {
        if (!game.IsCancelled()) handler(choice);
    });
    // Both kinds of panel share _panel, so this one also takes the place of an emotion panel that
    // is still waiting.
    _panel.Ask(callback);
    Call("openShortcutPanel", callback);
}

template <class T, class... A>
Task<T> GameBridgeService::Ask(Task<T> answer, CancellationToken token, std::string_view method,
                               const A&... arguments) const {
    // With a cancelled token the host is not asked at all.
    if (token.IsCancelled()) return CancelledTask<T>();
    try {
        // Call would pass over a missing plug-in in silence, and the task would wait for an answer
        // that cannot come.
        if (!_plugin) throw Error(Format("There is no plug-in to answer {}", method));
        _plugin.Call(method, arguments...);
    } catch (const std::exception&) {
        // Errors of the call travel in the task, so callers meet them where they await it.
        return FailedTask<T>(std::current_exception());
    }
    // Whichever of the two tokens is cancelled first ends the wait.
    return Attach(Attach(answer, token), Token());
}

Task<EmotionChoice> GameBridgeService::OpenEmotionPanel(CancellationToken token) {
    TaskSource<EmotionChoice> answer;
    auto callback = PanelCallback([answer](EmotionChoice choice) { answer.Complete(choice); });
    _panel.Ask(callback);
    return Ask(answer.Task(), token, "openEmotionPanel", callback);
}

Task<std::string> GameBridgeService::GetPropInfo(int propId, CancellationToken token) const {
    TaskSource<std::string> answer;
    auto callback = NewCallback();
    callback->On("onPropInfoResult", [answer](std::string json) { answer.Complete(json); });
    // A host that keeps the callback past this limit loses it, which ends the wait.
    callback->DisconnectAfter(int(AnswerLimit::Description));
    return Ask(answer.Task(), token, "getPropInfo", std::optional(propId), callback);
}

Task<AudioUpload> GameBridgeService::UploadAudioFile(const std::string& filePath, int snippetId,
                                                     CancellationToken token) const {
    TaskSource<AudioUpload> answer;
    auto callback = NewCallback();
    callback->On("onUploadComplete",
                 [answer](bool success, int id, std::string url) { answer.Complete(AudioUpload{success, id, url}); });
    return Ask(answer.Task(), token, "uploadAudioFile", filePath, std::optional(snippetId), callback);
}

} // namespace Zorvik
