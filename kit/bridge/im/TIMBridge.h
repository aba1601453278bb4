#pragma once
#include "engine/core/Slot.h"
#include "engine/interop/HostObject.h"
#include "engine/tasks/Task.h"
#include "kit/bridge/BridgeModule.h"
#include "kit/bridge/im/TIMServerMessage.h"

namespace Kesto::Kit::TIM {

// How a join, quit or send went; the code is 0 after a success.
struct IMResult {
    int code = 0;
    std::string desc;
    FIELDS(code, desc)
};

namespace IMStatus {
inline constexpr int Disconnected = 0;
inline constexpr int Connected = 2;
} // namespace IMStatus

// The host's instant-messaging plug-in, which carries the messages of the game rooms. TIMService owns it.
//
// A room message does not say who has sent it, so nobody here can tell the server's from a player's. The host must pass
// on nothing from other players but their chats and emotes.
class TIMBridge : public Shared {
public:
    static constexpr auto AndroidClassName = "com.zv.libostrel.plugin.IMPluginEntry";

    // In the task step after the message has reached the main thread, in the host's order.
    Slot<const TIMServerMessage&> OnRecvNewMsgCallback;
    // An IMStatus, each time that the host reports one.
    Slot<int> OnNetworkStatusChanged;
    // The host's messaging has signed the user out.
    Slot<> OnIMOffline;

    ~TIMBridge() override { Dispose(); }

    // Makes the host's plug-in object unless it is there; raises HostError when the host has none.
    void Init();
    // Releases it. Calls that still wait are cancelled, and later ones fail with HostError.
    void Dispose();

    // In seconds. What the host has not answered by then has failed.
    static constexpr int LongestAnswer = 15;

    // A task ends in a later step, never inside the call. The host does not say which join it answers: one that is
    // still waiting when the next begins counts as failed.
    Task<IMResult> GroupJoinAsync(std::string groupId);
    Task<IMResult> GroupQuitAsync(std::string groupId);
    Task<IMResult> SendMessageAsync(std::string text, std::string groupId);

    void ShowAndroidNotification(const std::string& title, const std::string& content);

    // The host signs in and keeps the connection itself, and does not say who is in a group.
    void Login() {}
    void Logout() {}
    void Disconnect() {}
    void Reconnect() {}
    Task<bool> IsUserInGroupAsync() { co_return false; }

private:
    using Answer = std::shared_ptr<std::optional<IMResult>>;

    void OnMessage(const std::string& json);
    void OnJoinRoom(IMResult result);
    Task<IMResult> WaitFor(Answer answer);
    Task<IMResult> Refuse(std::string reason);

    HostObject _plugin;
    // A new one for each Init, so that it tells what belongs to an earlier start.
    std::shared_ptr<HostProxy> _listener;
    Answer _join;
};

} // namespace Kesto::Kit::TIM
