#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "framework/mvs/CommonResult.h"

namespace Tovrin {

// The requests of matching as results. A code is the server's error number, or -1 for a failure that has been logged
// or that a toast has told of (no network, a time-out). Cancelling a command's token ends it as cancelled.

struct JoinMatchResult {
    bool ok = false;
    int code = 0;
    FIELDS(ok, code)
};

// Queues the user, and hands the reply's tips to MatchModel. A refusal is shown as a toast.
class JoinMatchCommand : public BaseCommandResultAsync<JoinMatchResult, int64_t, std::string> {
    Task<JoinMatchResult> ExecuteCore(int64_t joinTimestampMs, std::string matchId) override;
};

// Whether the user may match. A refusal is shown as a toast, but for TicketsNotEnough and Punishment, which are the
// caller's to show. Without a network, and after a time-out, it ends as cancelled.
class MatchCheckCommand : public BaseCommandResultAsync<CommonResult<bool>> {
    Task<CommonResult<bool>> ExecuteCore() override;
};

struct ConfirmMatchResult {
    int code = 0;
    std::string error;
    FIELDS(code, error)
};

// Shows no toast of its own.
class ConfirmMatchCommand : public BaseCommandResultAsync<ConfirmMatchResult, int> {
    Task<ConfirmMatchResult> ExecuteCore(int roomId) override;
};

// Leaves the queue behind the loading overlay, and says whether it has. A refusal is shown as a toast.
class ExitMatchCommand : public BaseCommandResultAsync<bool> {
    Task<bool> ExecuteCore() override;
};

} // namespace Tovrin
