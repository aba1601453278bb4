#pragma once
#include "engine/core/Event.h"
#include "engine/core/Json.h"
#include "standins/Deliveries.h"

namespace StandIns {

struct Room {
    int roomId = 0;
    // The message group that the room's members join. Without one, its messages go to the user.
    std::string groupId;
    int roomCode = 0;
    std::string roomType;
};

// The game server's messages to its rooms. They reach the game through the host's message plug-in, if that has joined
// the room's group and is on line when they arrive; else they are lost. For one that must not overtake a reply, see
// FollowUps. Whether the user is there, the host knows: Online() and messages.IsInGroup().
class Rooms {
public:
    explicit Rooms(std::function<int64_t()> clock) : _clock(std::move(clock)) {}

    // Wraps the content in the envelope. No two messages have the same send time.
    void Send(const Room& room, const std::string& action, Json content);
    // To the user, who need not be in any group, but must be on line.
    void SendToUser(const std::string& action, Json content) { Send({}, action, std::move(content)); }
    // As Send, with the room's id and its next number (1, 2, 3 ...) added to the content's "baseInfo".
    void SendOrdered(const Room& room, const std::string& action, Json content = Json::Object());
    // The number that SendOrdered gave last in this room.
    int64_t LastNumber(int roomId) const;
    void SetLastNumber(int roomId, int64_t number) { _numbers[roomId] = number; }
    // Any text at all.
    void SendText(const std::string& groupId, std::string text);

    // Has the last word on a message's content, if it is set.
    std::function<Json(const Json& content)> edit;
    // Faults are injected by action: deliveries.Inject("OSTREL_MEMBER_CHAT", {.repeats = 1}).
    Deliveries deliveries;
    // With the group and the text: what reaches the members, and what one of them has sent.
    Event<const std::string&, const std::string&> arrived, sentByMember;

private:
    void Deliver(const std::string& groupId, std::string_view action, std::string text);

    std::function<int64_t()> _clock;
    std::map<int, int64_t> _numbers;
    int64_t _lastSendTime = 0;
};

} // namespace StandIns
