#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "Tovrin/Scripts/GameContext/Define/HttpErrorCode.h"
#include "Tovrin/Scripts/GameContext/Match/MatchService.h"

namespace Tovrin {

// Queues the user, and hands the reply's tips to MatchModel. A reply without tips is a failure with the number 0.
class JoinMatchCommand : public RequestCommand<void, int64_t, std::string> {
public:
    JoinMatchCommand() : RequestCommand({.kind = RequestKind::Changes, .toast = true, .cancelled = ""}) {}

private:
    Task<CommonResult<>> Request(int64_t joinTimestampMs, std::string matchId) override;
    // Queues the same entry anew, unless a rival has been found for it.
    Task<CommonResult<>> LookUp(int64_t joinTimestampMs, std::string matchId) override;
};

// Whether the user may match.
class MatchCheckCommand
    : public ServerCall<&MatchService::PostMatchCheckRequest,
                        RequestManners{.kind = RequestKind::Asks,
                                       .toast = true,
                                       .untoasted = {HttpErrorCode::TicketsNotEnough, HttpErrorCode::Punishment}}> {};

class ConfirmMatchCommand
    : public ServerCall<&MatchService::PostMatchConfirm,
                        RequestManners{.kind = RequestKind::Changes, .cancelled = Manners::NoText}> {};

// Leaves a matched room or a play; MatchService::DeletePlay does it once for each room.
class DeletePlayCommand : public ServerCall<&MatchService::RequestDeletePlay, Manners::Reports> {};

// Leaves the queue. An empty reply is a failure, but a lost one is not: a rival who is found all the same is left
// again.
class ExitMatchCommand : public RequestCommand<void> {
public:
    ExitMatchCommand()
        : RequestCommand({.kind = RequestKind::Changes, .overlay = true, .toast = true, .cancelled = ""}) {}

private:
    Task<CommonResult<>> Request() override;
    Task<CommonResult<>> LookUp() override { co_return Success(); }
};

// Leaves the queue for a search that has ended without the user. Nobody waits for it.
class LeaveQueueCommand : public ServerCall<&MatchService::DeleteMatchRequest, Manners::Changes> {};

} // namespace Tovrin
