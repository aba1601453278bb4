#pragma once
#include "engine/core/Json.h"
#include "framework/mvs/BaseCommand.h"
#include "kit/bridge/BridgeModule.h"
#include "kit/net/HttpParams.h"

namespace Kesto::Kit::Net {

// Has the first word on a failed request, before its caller hears of it:
//     bool ExecuteCore(int code, const std::string& error, const Json& errorObj, const HttpParams& requestParam)
// answers true when it has dealt with the failure. `errorObj` is the data of a server's error reply, else null; the
// parameters are empty unless the server or the host has refused the request.
class HttpErrorCommand : public BaseCommandResult<bool, int, const std::string&, const Json&, const HttpParams&> {};

// Runs after each successful request, with the server's time in milliseconds.
using HttpSuccessCommand = BaseCommand<int64_t>;

} // namespace Kesto::Kit::Net
