/*
 * Turns each postcard call into one GET or POST with its parameters and hands back the request's
 * task. Nothing is cached, retried or caught here, so callers get every failure as an exception
 * and have to deal with it themselves.
 */
#include "Quillmarsh/Scripts/Views/PostcardView/Service/PostcardApiService.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameRequest.h"

namespace Quillmarsh {

using GameRequest::Get, GameRequest::Post;

Task<HttpPostcardDotResponse> PostcardApiService::GetPostcardDot() const {
    return Get<HttpPostcardDotResponse>(RequestDefine::PostcardDot_Get);
}

Task<HttpPostcardSeriesResponse> PostcardApiService::GetPostcardSeries() const {
    return Get<HttpPostcardSeriesResponse>(RequestDefine::PostcardSeries_Get);
}

Task<HttpSeriesDetailResponse> PostcardApiService::GetSeriesDetail(int64_t seriesId) const {
    return Get<HttpSeriesDetailResponse>(RequestDefine::SeriesDetail_Get, {{"seriesId", seriesId}});
}

Task<HttpPostcardReceivedResponse> PostcardApiService::GetPostcardReceive(int64_t lastId) const {
    return Get<HttpPostcardReceivedResponse>(RequestDefine::PostcardReceive_Get, {{"lastId", lastId}});
}

// Without an id above 0 the parameter is left out altogether, and the answer lists the player's
// copies of that card. With one, the request names a single copy.
Task<HttpPostcardDetailsResponse> PostcardApiService::GetPostcardDetails(int64_t postcardId, int64_t id) const {
    HttpParams params{{"postcardId", postcardId}};
    if (id > 0) params["id"] = std::to_string(id);
    return Get<HttpPostcardDetailsResponse>(RequestDefine::PostcardDetails_Get, params);
}

Task<HttpPostcardInfoResponse> PostcardApiService::GetPostcardInfo(int64_t postcardId) const {
    return Get<HttpPostcardInfoResponse>(RequestDefine::PostcardInfo_Get, {{"postcardId", postcardId}});
}

// The answer is read as a plain Response, as it is for sending a copy and for claiming a series;
// no reward is read from any of them.
Task<HttpPostcardViewResponse> PostcardApiService::PostPostcardView(int64_t id) const {
    return Post<Response>(RequestDefine::PostcardView_Post, {{"id", id}});
}

Task<HttpAttainPostcardResponse> PostcardApiService::PostAttainPostcard(int64_t postcardId) const {
    return Post<HttpAttainPostcardResponse>(RequestDefine::AttainPostcard_Post, {{"postcardId", postcardId}});
}

// The user id comes from the launcher's start parameters, so callers pass only the copy's id.
Task<Response> PostcardApiService::PostSendPostcard(int64_t id) const {
    return Post<Response>(RequestDefine::SendPostcard_Post,
                          {{"id", id}, {"userId", Launcher::Model<GameStartParamsModel>()->UserId()}});
}

Task<HttpGetSeriesAwardResponse> PostcardApiService::PostGetSeriesAward(int64_t seriesId) const {
    return Post<Response>(RequestDefine::GetSeriesAward_Post, {{"seriesId", seriesId}});
}

} // namespace Quillmarsh
