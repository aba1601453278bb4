#pragma once
#include "Quillmarsh/Scripts/Data/MapStruct.h"
#include "Quillmarsh/Scripts/GameContext/Command/LoggedRequest.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Service/PostcardApiService.h"

namespace Quillmarsh {

// One request about postcards each. A failure is logged and, but for GetPostcardDetailsCommand's, not shown:
//     auto series = co_await Game::Command<GetPostcardSeriesCommand>(Token())->Execute();

class GetPostcardSeriesCommand : public ServerCall<&PostcardApiService::GetPostcardSeries, Manners::Asks.Logged()> {};
class GetSeriesDetailCommand : public ServerCall<&PostcardApiService::GetSeriesDetail, Manners::Asks.Logged()> {};
// The page after that copy; 0 for the first.
class GetPostcardReceiveCommand : public ServerCall<&PostcardApiService::GetPostcardReceive, Manners::Asks.Logged()> {};
// Marks a received copy as opened.
class PostPostcardViewCommand : public ServerCall<&PostcardApiService::PostPostcardView, Manners::Reports.Logged()> {};

// Of the card that the level wins.
class GetPostcardInfoCommand : public LoggedRequest<RequestKind::Asks, HttpPostcardInfoResponse, Held<MapStruct>> {
    Task<CommonResult<HttpPostcardInfoResponse>> Request(Held<MapStruct> map) override;
};

// One copy, or with the id 0 all of the player's own. Behind the loading overlay. The player has asked for it, so a
// refusal is told.
class GetPostcardDetailsCommand : public RequestCommand<HttpPostcardDetailsResponse, int64_t, int64_t> {
public:
    GetPostcardDetailsCommand() : RequestCommand({.kind = RequestKind::Asks, .toast = true, .log = true}) {}

private:
    Task<CommonResult<HttpPostcardDetailsResponse>> Request(int64_t id, int64_t postcardId) override;
};

// Sends a copy without the host's dialog, behind the loading overlay. The screens use SharePostcardCommand.
class PostSendPostcardCommand : public LoggedRequest<RequestKind::Changes, void, int64_t> {
    Task<CommonResult<>> Request(int64_t pid) override;
};

// Refreshes UserRedModel's ReceiveNum and AwardNum; a failure leaves them.
class PostcardDotCommand : public LoggedRequest<RequestKind::Asks, void> {
    Task<CommonResult<>> Request() override;
};

// Makes a copy. A win goes through PostcardHelper::SendAttainPostcard, which does not give up.
class PostAttainPostcardCommand : public LoggedRequest<RequestKind::Changes, void, int64_t> {
    Task<CommonResult<>> Request(int64_t postcardId) override;
};

// Marks the series as claimed; crediting its reward is for the caller.
class PostGetSeriesAwardCommand : public LoggedRequest<RequestKind::Changes, void, int64_t> {
    Task<CommonResult<>> Request(int64_t seriesId) override;
};

} // namespace Quillmarsh
