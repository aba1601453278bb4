#include "Tovrin/Scripts/GameContext/Match/MatchService.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/NetStatusModel.h"
#include "engine/tasks/Wait.h"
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

Task<> MatchService::DeletePlay(int roomId, EnumQuitGameReasonType reason, Task<CommonResult<>> request) {
    // The room's messages go on, and each asks to leave it.
    if (!_roomsBeingLeft.insert(roomId).second) co_return;
    Subscription done([this, roomId] { _roomsBeingLeft.erase(roomId); });
    auto token = Token();
    auto isConnected = [network = Context()->GetModel<NetStatusModel>()] {
        return network->GetIsConnectProperty(ENetChannel::IM)->Value();
    };
    if (!request) request = RequestDeletePlay(roomId, reason);
    // Each failure may be toasted, so they become rare.
    for (double pause = 3; (co_await request).IsUnanswered(); pause *= 2) {
        co_await Wait::Seconds(pause, token);
        co_await Wait::Until(isConnected, token);
        request = RequestDeletePlay(roomId, reason);
    }
}

Task<CommonResult<>> MatchService::RequestDeletePlay(int roomId, EnumQuitGameReasonType reason) const {
    try {
        co_await MatchServer()->DELETE("/v3/api/tovrin/play", {{"roomId", roomId}, {"reason", EnumName(reason)}});
        co_return Success();
    } catch (const HttpRequestException& error) {
        Log::Warning("MatchService", "DeletePlay errno:", error.Errno(), "message:", error.Error());
        co_return Failure(error);
    } catch (const HttpOperationCanceledException& error) {
        co_return Failure(error);
    }
}

Task<> MatchService::RequestModifySeasonExp(int64_t userId, int exp, CancellationToken token) const {
    HttpParams params{{"userId", userId}, {"exp", exp}};
    co_await MatchServer()->POST("/v3/api/tovrin/reset/season/exp", params, token);
}

Task<IM_MATCHRESULT> MatchService::RequestReplay(std::string playId, CancellationToken token) const {
    return MatchServer()->POST<IM_MATCHRESULT>("/v3/api/tovrin/replay", {{"playId", playId}}, token);
}

} // namespace Tovrin
