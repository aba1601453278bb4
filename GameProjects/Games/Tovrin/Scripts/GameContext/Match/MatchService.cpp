/*
 * Turns the steps of matching into calls on the launcher's HttpService and gives the parsed reply
 * back as a task. MatchServer looks the service up at each request, so no method keeps it.
 * DeletePlay works on a higher level: it runs DeletePlayCommand, notes the rooms under way in
 * _roomsBeingLeft and turns a refusal into a log line, while RequestDeletePlay is the bare
 * request, whose failure reaches its caller.
 */
#include "Tovrin/Scripts/GameContext/Match/MatchService.h"
#include "GameLauncher/GameLauncherContext.h"
#include "Tovrin/Scripts/GameContext/Match/MatchCommands.h"
#include "Tovrin/Scripts/GameContext/Model/AppMsgListenerModel.h"
#include "foundation/Log.h"
#include "kit/net/HttpService.h"

namespace Tovrin {
namespace {

Held<HttpService> MatchServer() { return Launcher::Service<HttpService>(); }

} // namespace

Task<std::optional<PostMatchResponseData>> MatchService::PostMatchRequest(int64_t joinTimestampMs, std::string matchId,
                                                                          CancellationToken token) const {
    return MatchServer()->POST<std::optional<PostMatchResponseData>>(
        "/v3/api/tovrin/match", {{"joinTime", joinTimestampMs}, {"matchId", matchId}}, token);
}

// The content of the reply is dropped: a caller learns the outcome from whether the await throws.
Task<> MatchService::PostMatchCheckRequest(CancellationToken token) const {
    co_await MatchServer()->POST("/v3/api/tovrin/match/check", HttpParams::None(), token);
}

Task<std::optional<DeleteMatchResponseData>> MatchService::PostMatchConfirm(int roomId, CancellationToken token) const {
    return MatchServer()->POST<std::optional<DeleteMatchResponseData>>("/v3/api/tovrin/match/confirm",
                                                                       {{"roomId", roomId}}, token);
}

Task<std::optional<DeleteMatchResponseData>> MatchService::DeleteMatchRequest() const {
    return MatchServer()->DELETE<std::optional<DeleteMatchResponseData>>("/v3/api/tovrin/match");
}

// Five messages for room 12 during one attempt cause one command: the first insert succeeds, the
// other four find the id and return at once, without waiting for the outcome.
Task<> MatchService::DeletePlay(int roomId, EnumQuitGameReasonType reason) {
    // The room's messages go on, and each asks to leave it.
    if (!_roomsBeingLeft.insert(roomId).second) co_return;
    // Takes the room back out when the coroutine ends, so a later message can try it again.
    Subscription done([this, roomId] { _roomsBeingLeft.erase(roomId); });
    auto left = co_await Context()->GetCommand<DeletePlayCommand>(Token())->Execute(roomId, reason);
    if (!left.IsSuccess())
        Log::Warning("MatchService", "DeletePlay errno:", left.ErrorCode(), "message:", left.Error());
    // A duel that is given up costs points, and the home may have asked before the server heard of it.
    if (reason == EnumQuitGameReasonType::exitGame) Context()->GetModel<AppMsgListenerModel>()->RefrushHomePage();
}

Task<> MatchService::RequestDeletePlay(int roomId, EnumQuitGameReasonType reason) const {
    // The reason goes out as the enumerator's name, such as "other", so renaming an enumerator
    // changes what the server reads.
    co_await MatchServer()->DELETE("/v3/api/tovrin/play", {{"roomId", roomId}, {"reason", EnumName(reason)}});
}

Task<> MatchService::RequestModifySeasonExp(int64_t userId, int exp, CancellationToken token) const {
    HttpParams params{{"userId", userId}, {"exp", exp}};
    co_await MatchServer()->POST("/v3/api/tovrin/reset/season/exp", params, token);
}

Task<IM_MATCHRESULT> MatchService::RequestReplay(std::string playId, CancellationToken token) const {
    return MatchServer()->POST<IM_MATCHRESULT>("/v3/api/tovrin/replay", {{"playId", playId}}, token);
}

} // namespace Tovrin
