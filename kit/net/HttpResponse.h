#pragma once
#include "engine/core/Json.h"
#include "kit/bridge/BridgeModule.h"

namespace Kesto::Kit::Net {

// The reply's error number is there, but is no integer: nobody can tell whether the request has succeeded.
class UnreadableErrnoError : public JsonError {
public:
    using JsonError::JsonError;
};

// The envelope around every reply of a game server.
struct HttpResponse {
    // "errno" in the reply, where it may be a text. 1 or more is an error.
    int errorNo = 0;
    std::string error;
    int64_t serverTime = 0, serverTimeMs = 0;
    // Renews the user's token unless it is empty.
    std::string authorizeToken;
    std::string clientIp;
    // An object, or null.
    Json Data;
    FIELDS(error, serverTime, serverTimeMs, authorizeToken, clientIp, Data)

    bool IsError() const { return errorNo >= 1; }

    // Raises JsonSyntaxError, UnreadableErrnoError, or JsonMismatchError for an empty text and other JSON.
    static HttpResponse Parse(std::string_view text);
};

} // namespace Kesto::Kit::Net
