#pragma once
#include "engine/core/TypeRegistry.h"
#include "framework/mvs/ContextItem.h"
#include "kit/bridge/im/TIMBridge.h"
#include "kit/bridge/im/TIMCommand.h"
#include <map>
#include <set>

namespace Kesto::Kit::TIM {

// A game's line to its rooms: joins, leaves and posts to their groups, and routes each message that arrives to the
// command declared for its action. The processors that commands name must be services of the same context.
class TIMService : public BaseService {
public:
    // An IMStatus.
    Slot<int> OnNetworkStatusChanged;

    // Raises HostError when the host has no messaging plug-in.
    void OnStart() override;
    void OnDestroy() override;

    // Adds the commands that carry a TIMCommandAttribute. The first to claim an action keeps it.
    void InjectCommands(const TypeList& types);
    // True when the message has reached a command or a processor; otherwise the log says why not.
    bool DispatchMsg(const TIMServerMessage& message);

    // For testers: arriving messages with these actions are dropped, as if they had been lost.
    void SetIgnoredActions(std::vector<std::string> actions) { _ignoredActions = std::move(actions); }

    // See TIMBridge for when these end.
    Task<IMResult> GroupJoin(std::string groupId) {
        ++_joins[groupId];
        _groupsToQuit.erase(groupId);
        return _sdk->GroupJoinAsync(std::move(groupId));
    }
    // One that fails for want of a connection is repeated when that is back, unless the group was joined again.
    Task<IMResult> GroupQuit(std::string groupId);
    // The text is the whole message, envelope included.
    Task<IMResult> SendMessage(std::string text, std::string groupId) {
        return _sdk->SendMessageAsync(std::move(text), std::move(groupId));
    }
    void ShowAndroidNotification(const std::string& title, const std::string& content) {
        _sdk->ShowAndroidNotification(title, content);
    }
    Task<bool> IsUserInGroupAsync() { return _sdk->IsUserInGroupAsync(); }
    void Disconnect() { _sdk->Disconnect(); }
    void Reconnect() { _sdk->Reconnect(); }
    Held<TIMBridge> SDK() const { return _sdk; }

private:
    struct Route {
        const TypeInfo* command;
        const TypeInfo* processor;
    };

    void OnMessage(const TIMServerMessage& message);
    void OnStatus(int status);

    const std::shared_ptr<TIMBridge> _sdk = std::make_shared<TIMBridge>();
    std::map<std::string, Route> _routes;
    std::vector<std::string> _ignoredActions;
    std::set<std::string> _groupsToQuit;
    // How often each group was joined.
    std::map<std::string, int> _joins;
    bool _isConnected = true;
};

} // namespace Kesto::Kit::TIM
