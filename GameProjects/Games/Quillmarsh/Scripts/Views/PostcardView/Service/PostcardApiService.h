/*
 * Declares one method per postcard request; each returns a task to be awaited.
 */
#pragma once
#include "Quillmarsh/Scripts/Data/Postcard/PostcardRecords.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"

namespace Quillmarsh {

// The server's side of the postcards. Failures are raised; screens use the commands of PostcardCommands.h.
class PostcardApiService : public GameService<PostcardApiService> {
public:
    Task<HttpPostcardDotResponse> GetPostcardDot() const;
    Task<HttpPostcardSeriesResponse> GetPostcardSeries() const;
    Task<HttpSeriesDetailResponse> GetSeriesDetail(int64_t seriesId) const;
    // Pass 0 for the newest page, then the last id already held for the next one.
    Task<HttpPostcardReceivedResponse> GetPostcardReceive(int64_t lastId) const;
    // The card comes first here, while GetPostcardDetailsCommand takes the copy's id first. Both
    // are plain integers, so a swap compiles.
    Task<HttpPostcardDetailsResponse> GetPostcardDetails(int64_t postcardId, int64_t id) const;
    Task<HttpPostcardInfoResponse> GetPostcardInfo(int64_t postcardId) const;
    Task<HttpPostcardViewResponse> PostPostcardView(int64_t id) const;
    Task<HttpAttainPostcardResponse> PostAttainPostcard(int64_t postcardId) const;
    Task<Response> PostSendPostcard(int64_t id) const;
    Task<HttpGetSeriesAwardResponse> PostGetSeriesAward(int64_t seriesId) const;
};

} // namespace Quillmarsh
