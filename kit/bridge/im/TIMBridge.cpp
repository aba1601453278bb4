/*
 * Connects the game to the host's messaging plug-in. Init hands the host one listener, whose
 * events go to the slots or, for a join, into the shared answer box. Joins, quits and sends each
 * create an empty box, call the host and let WaitFor watch until the box is filled or the bridge
 * is released. Init has to come before these calls.
 */
#include "kit/bridge/im/TIMBridge.h"
#include "engine/interop/HostProxy.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Patience.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace Kesto::Kit::TIM {

using std::string;

namespace {

constexpr auto CallbackInterface = "com.zv.libostrel.callback.IOstrelToAppIMCallback";
const IMResult JoinFailed{-1, "JoinRoomFailed"}, Unanswered{-1, "The host does not answer"};

} // namespace

void TIMBridge::Init() {
    if (_plugin) return;
    // Made first, so that a host without the plug-in raises its error before any member has
    // changed.
    HostObject plugin(AndroidClassName);
    _listener = HostProxy::Create("com.zv.libostrel.callback.IAppToOstrelIMListener");
    _listener->On("onJoinRoomSucceed", [this] { OnJoinRoom({0, "JoinRoomSucceed"}); });
    _listener->On("onJoinRoomFailed", [this] { OnJoinRoom(JoinFailed); });
    _listener->On("onReconnected", [this] { OnNetworkStatusChanged(IMStatus::Connected); });
    _listener->On("onDisconnected", [this] { OnNetworkStatusChanged(IMStatus::Disconnected); });
    _listener->On("onUserOffline", [this] { OnIMOffline(); });
    _listener->On("onReceivedIMMessage", this, &TIMBridge::OnMessage);
    try {
        plugin.Call("initialize", _listener);
    } catch (...) {
        // _plugin is still empty at this point, so this only disconnects the listener and sends no
        // release.
        Dispose();
        throw;
    }
    // Set last, so that after a failed start Init can be tried again.
    _plugin = std::move(plugin);
}

void TIMBridge::Dispose() {
    // Both members are emptied before the calls go out, so a second Dispose, such as the
    // destructor's, finds nothing to do.
    if (auto listener = std::exchange(_listener, nullptr)) listener->Disconnect();
    if (auto plugin = std::exchange(_plugin, {})) Guard([&] { plugin.Call("release"); });
}

Task<IMResult> TIMBridge::GroupJoinAsync(string groupId) {
    if (groupId.empty()) co_return co_await Refuse("JoinIMGroup id is null or empty!");
    // A join that already has its answer keeps it, even if its task has not read it yet.
    if (_join && !*_join) *_join = JoinFailed;
    // The box is in place before the host is called, so an answer given inside the call is not
    // lost. The local copy stays with this task when a later join replaces _join.
    auto answer = _join = std::make_shared<std::optional<IMResult>>();
    _plugin.Call("joinRoom", groupId, /*isReconnect*/ false, "");
    co_return co_await WaitFor(answer);
}

Task<IMResult> TIMBridge::GroupQuitAsync(string groupId) {
    if (groupId.empty()) co_return co_await Refuse("QuitIMGroup id is null or empty!");
    auto answer = std::make_shared<std::optional<IMResult>>();
    // Each quit has its own callback and box, so several can wait at once. The callback shares
    // ownership of the box and may answer after the task has ended.
    auto callback = HostProxy::Create(CallbackInterface);
    callback->On("onQuitGroupSucceed", [answer](string) { answer->emplace(0, "QuitGroupSucceed"); });
    callback->On("onQuitGroupFailed", [answer](string) { answer->emplace(-1, "QuitGroupFailed"); });
    _plugin.Call("quitRoom", groupId, "", callback);
    co_return co_await WaitFor(answer);
}

Task<IMResult> TIMBridge::SendMessageAsync(string text, string groupId) {
    if (groupId.empty()) co_return co_await Refuse("SendIMGroupMessage id is null or empty!");
    if (text.empty()) co_return co_await Refuse("SendIMGroupMessage msg is null or empty!");
    auto answer = std::make_shared<std::optional<IMResult>>();
    auto callback = HostProxy::Create(CallbackInterface);
    callback->On("onSendMessageSucceed", [answer] { answer->emplace(0, "SendMessageSucceed"); });
    // The host's own code and text are passed on as they are.
    callback->On("onSendMessageFailed", [answer](int code, string desc) { answer->emplace(code, desc); });
    _plugin.Call("sendMessage", groupId, text, /*withSelf*/ true, callback);
    co_return co_await WaitFor(answer);
}

void TIMBridge::ShowAndroidNotification(const string& title, const string& content) {
    _plugin.Call("showNotification", title, content);
}

void TIMBridge::OnMessage(const string& json) {
    if (json.empty()) return;
    // Parsing happens before the deferral, so text that cannot be read raises here and queues
    // nothing. A message queued before a Dispose is dropped, because _listener has changed by the
    // time the step runs.
    frame.Defer([weak = Weak(), session = _listener, message = TIMServerMessage::Parse(json)] {
        if (auto self = weak.lock(); self && self->_listener == session) self->OnRecvNewMsgCallback(message);
    });
}

void TIMBridge::OnJoinRoom(IMResult result) {
    if (_join) *_join = std::move(result);
}

Task<IMResult> TIMBridge::WaitFor(Answer answer) {
    auto limit = Patience(LongestAnswer, [answer] {
        if (!*answer) *answer = Unanswered;
    });
    // Comparing the listener catches a Dispose followed by an Init between two checks, when
    // _plugin is set again.
    co_await Wait::Until([&, session = _listener] { return *answer || !_plugin || _listener != session; });
    // An answer that arrived before the release still counts.
    if (!*answer) throw CancelledError();
    co_return **answer;
}

Task<IMResult> TIMBridge::Refuse(string reason) {
    Log::Error("IMBridge", reason);
    // The box is filled from the start, so a refusal returns its -1 even without a plug-in.
    return WaitFor(std::make_shared<std::optional<IMResult>>(IMResult{-1, std::move(reason)}));
}

} // namespace Kesto::Kit::TIM
