/*
 * Wraps messages for rooms in an envelope and hands them to the deliveries, which may delay,
 * repeat, damage or drop them before the event fires.
 */
#include "standins/servers/Rooms.h"

namespace StandIns {

void Rooms::Send(const Room& room, const std::string& action, Json content) {
    if (edit) content = edit(content);
    // Grows even if the clock stands still or goes back: at a fixed 1000 the times are 1000, 1001,
    // 1002.
    _lastSendTime = std::max(_lastSendTime + 1, _clock());
    Json envelope =
        Json::Object{{"roomId", room.roomId},     {"roomCode", room.roomCode}, {"groupId", room.groupId},
                     {"roomType", room.roomType}, {"action", action},          {"sendTime", _lastSendTime},
                     {"minIMVersion", 0},         {"client", "server"},        {"content", std::move(content)}};
    Deliver(room.groupId, action, envelope.Write());
}

void Rooms::SendOrdered(const Room& room, const std::string& action, Json content) {
    Json baseInfo = content["baseInfo"];
    baseInfo.Set("roomId", room.roomId);
    // The number is used up even if the message is then dropped, so the receiver sees a gap.
    baseInfo.Set("msgSeq", ++_numbers[room.roomId]);
    content.Set("baseInfo", std::move(baseInfo));
    Send(room, action, std::move(content));
}

int64_t Rooms::LastNumber(int roomId) const { return _numbers.contains(roomId) ? _numbers.at(roomId) : 0; }

void Rooms::SendText(const std::string& groupId, std::string text) {
    // Read before the text is moved away.
    auto action = Json::TryParse(text).value_or(Json())["action"].AsText();
    Deliver(groupId, action, std::move(text));
}

void Rooms::Deliver(const std::string& groupId, std::string_view action, std::string text) {
    deliveries.Send({action}, [this, groupId, text = std::move(text)](bool damaged) {
        arrived(groupId, damaged ? Damage(text) : text);
    });
}

} // namespace StandIns
