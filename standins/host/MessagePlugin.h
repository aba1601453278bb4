#pragma once
#include "engine/core/Subscription.h"
#include "standins/StandInsModule.h"
#include "standins/host/GameObject.h"
#include <set>

namespace StandIns {

class HostApp;

// The host's message groups. Each object that the game makes of the class has its own listener and groups.
class MessagePlugin {
public:
    static constexpr auto ClassName = "com.zv.libostrel.plugin.IMPluginEntry";
    // What a message fails with.
    static constexpr int NoNetwork = 3, NotInGroup = 10007;

    explicit MessagePlugin(HostApp& host);

    std::set<std::string> Groups() const;
    bool IsInGroup(const std::string& groupId) const { return Groups().contains(groupId); }
    // Calls any method of every listener: Tell("onUserOffline").
    void Tell(const std::string& method, const HostValues& arguments = {});
    void OnNetworkChanged(bool online) { Tell(online ? "onReconnected" : "onDisconnected"); }

    // Joins, quits and sends fail, as they do without a network.
    bool refuses = false;

private:
    using Callback = GameObject<"IOstrelToAppIMCallback">;
    struct Member {
        std::shared_ptr<HostProxy> listener;
        std::set<std::string> groups;
    };

    void Construct(HostMethods& methods);
    std::vector<std::shared_ptr<Member>> Members() const;
    bool Works() const;
    void Join(Member& member, const std::string& groupId);
    void Quit(Member& member, const std::string& groupId, const Callback& callback);
    void Send(Member& member, const std::string& groupId, const std::string& text, bool withSelf,
              const Callback& callback);
    void Receive(const std::string& groupId, const std::string& text);

    HostApp& _host;
    std::vector<std::weak_ptr<Member>> _members;
    Subscription _receiving;
};

} // namespace StandIns
