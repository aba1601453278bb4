#include "kit/net/HttpResponse.h"

namespace Kesto::Kit::Net {

namespace {

struct Received : HttpResponse {
    // `errorNo` is read by hand.
    Received() = default;

    Json rawErrorNo = 0;
    FIELDS_OF(HttpResponse, (rawErrorNo, "errno"))
};

int ReadErrorNo(const Json& raw) {
    try {
        if (!raw.IsNull()) return raw.As<int>();
    } catch (const JsonMismatchError&) {
    }
    throw UnreadableErrnoError("The reply's errno is not an integer");
}

} // namespace

HttpResponse HttpResponse::Parse(std::string_view text) {
    auto received = ReadJson<std::optional<Received>>(text);
    if (!received) throw JsonMismatchError("The reply is empty");
    received->errorNo = ReadErrorNo(received->rawErrorNo);
    if (!received->Data.IsObject() && !received->Data.IsNull()) {
        // An error's number matters more than the data that came with it.
        if (!received->IsError()) throw JsonMismatchError("The reply's Data is not an object");
        received->Data = nullptr;
    }
    return std::move(*received);
}

} // namespace Kesto::Kit::Net
