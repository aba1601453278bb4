#pragma once
#include "engine/core/Fields.h"
#include <cstdint>
#include <string>
#include <string_view>

namespace Kesto::Kit::TIM {

// The envelope around every event of a game room.
struct TIMServerMessage {
    TIMServerMessage() = default;

    int roomId = 0;
    int roomCode = 0;
    std::string groupId;
    std::string roomType;
    // Chooses the command.
    std::string action;
    // Milliseconds since 1970, by the server's clock.
    int64_t sendTime = 0;
    int minIMVersion = 0;
    std::string client = "server";
    // The event's own record as JSON text. It is no listed field, so an envelope is logged without it.
    std::string content;
    FIELDS(roomId, roomCode, groupId, roomType, action, sendTime, minIMVersion,
           (client, "client", Engine::FieldUse::WriteOnly))

    // The content may be an object, or a text that holds one. Raises a JsonError for what is no envelope.
    static TIMServerMessage Parse(std::string_view json);
};

// The server's envelope as a client writes it.
struct TIMClientMessage : TIMServerMessage {
    TIMClientMessage() { client = "client"; }
    FIELDS_OF(TIMServerMessage)
};

} // namespace Kesto::Kit::TIM
