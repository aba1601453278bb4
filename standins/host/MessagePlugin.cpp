/*
 * Serves the game's calls to join, quit and send in message groups, and passes text between those
 * groups and the server's rooms. Each object that the game constructs gets a Member, owned by the
 * object's methods and held here only weakly, so its groups count for as long as those methods
 * exist. Joins are answered through the Member's listener, quits and sends through the callback
 * that comes with the call. Incoming text takes the other way, from the server's event through
 * Receive to the listeners.
 */
#include "standins/host/MessagePlugin.h"
#include "standins/host/GameObject.h"
#include "standins/host/HostApp.h"

namespace StandIns {
namespace {

using std::string;

using MessageListener = GameObject<"IAppToOstrelIMListener">;

} // namespace

MessagePlugin::MessagePlugin(HostApp& host) : _host(host) {
    host.registry.SetConstructor(ClassName, [this](HostMethods& methods) { Construct(methods); });
    _receiving = host.server.rooms.arrived.Subscribe([this](auto& groupId, auto& text) { Receive(groupId, text); });
}

void MessagePlugin::Construct(HostMethods& methods) {
    auto member = std::make_shared<Member>();
    // Each construction sweeps out the members whose methods are gone, so the list does not grow
    // with dead entries.
    std::erase_if(_members, [](auto& old) { return old.expired(); });
    _members.push_back(member);

    methods.Add("initialize", [member](MessageListener listener) { member->listener = listener.proxy; });
    // Clears the listener and the groups together. A later joinRoom throws until initialize has
    // run again.
    methods.Add("release", [member] { std::exchange(*member, {}); });
    methods.Add("joinRoom", [this, member](string groupId, bool, string) { Join(*member, groupId); });
    methods.Add("quitRoom",
                [this, member](string groupId, string, Callback callback) { Quit(*member, groupId, callback); });
    methods.Add("sendMessage", [this, member](string groupId, string text, bool withSelf, Callback callback) {
        Send(*member, groupId, text, withSelf, callback);
    });
    methods.Add("showNotification", [this](string title, string text) { _host.screen.ShowToast(title + ": " + text); });
}

// The shared pointers keep each member alive while a caller goes through the list, even if an
// answer makes the game drop the object.
std::vector<std::shared_ptr<MessagePlugin::Member>> MessagePlugin::Members() const {
    std::vector<std::shared_ptr<Member>> living;
    for (auto& member : _members)
        if (auto alive = member.lock()) living.push_back(alive);
    return living;
}

std::set<string> MessagePlugin::Groups() const {
    std::set<string> groups;
    for (auto& member : Members()) groups.insert(member->groups.begin(), member->groups.end());
    return groups;
}

void MessagePlugin::Tell(const string& method, const HostValues& arguments) {
    for (auto& member : Members()) _host.answers.Answer("", member->listener, method, arguments);
}

bool MessagePlugin::Works() const { return _host.Online().Value() && !refuses; }

void MessagePlugin::Join(Member& member, const string& groupId) {
    // A join has no callback of its own, so without a listener nobody could be told how it went.
    if (!member.listener) throw Error("The plug-in is not initialised");
    // A set, so joining twice succeeds twice but leaves one entry, and a single quit ends it.
    if (Works()) member.groups.insert(groupId);
    _host.answers.Answer("joinRoom", member.listener, Works() ? "onJoinRoomSucceed" : "onJoinRoomFailed");
}

void MessagePlugin::Quit(Member& member, const string& groupId, const Callback& callback) {
    // Without a network the erase is not reached and the group is kept. With one, quitting the
    // same group twice succeeds first and then fails, as the second erase removes 0 entries.
    bool left = Works() && member.groups.erase(groupId);
    _host.answers.Answer("quitRoom", callback.proxy, left ? "onQuitGroupSucceed" : "onQuitGroupFailed", {groupId});
}

void MessagePlugin::Send(Member& member, const string& groupId, const string& text, bool withSelf,
                         const Callback& callback) {
    auto fail = [&](int code, const char* why) {
        _host.answers.Answer("sendMessage", callback.proxy, "onSendMessageFailed", {code, why});
    };
    // The network comes first: someone outside the group gets 3 while it is down, and 10007 only
    // once it works.
    if (!Works()) return fail(NoNetwork, "No network");
    if (!member.groups.contains(groupId)) return fail(NotInGroup, "Not a member of the group");

    _host.answers.Answer("sendMessage", callback.proxy, "onSendMessageSucceed");
    if (withSelf) _host.server.rooms.SendText(groupId, text);
    // Raised with or without withSelf, which decides only about SendText.
    _host.server.rooms.sentByMember(groupId, text);
}

void MessagePlugin::Receive(const string& groupId, const string& text) {
    // Looks at the network alone, so text still arrives while `refuses` makes the game's own calls
    // fail.
    if (!_host.Online().Value()) return;
    // An empty group id reaches every member, even one that has joined nothing.
    for (auto& member : Members())
        if (groupId.empty() || member->groups.contains(groupId))
            _host.answers.Answer("", member->listener, "onReceivedIMMessage", {text});
}

} // namespace StandIns
