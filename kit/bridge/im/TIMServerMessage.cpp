/*
 * Turns the host's JSON text into a message envelope, or raises an error.
 */
#include "kit/bridge/im/TIMServerMessage.h"
#include "engine/core/Json.h"

namespace Kesto::Kit::TIM {

using namespace Engine;

namespace {

// Takes the content as Json first; Parse then turns it into text.
struct Received : TIMServerMessage {
    Json payload;
    FIELDS_OF(TIMServerMessage, (payload, "content"))
};

} // namespace

TIMServerMessage TIMServerMessage::Parse(std::string_view json) {
    auto received = ReadJson<std::optional<Received>>(json);
    if (!received) throw JsonMismatchError("A room message must be a JSON object");
    received->content = received->payload.AsText();
    // Moves out the envelope part only; payload stays behind.
    return std::move(*received);
}

} // namespace Kesto::Kit::TIM
