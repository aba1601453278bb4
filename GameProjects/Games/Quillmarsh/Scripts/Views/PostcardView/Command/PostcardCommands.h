#pragma once
#include "Quillmarsh/Scripts/Data/MapStruct.h"
#include "Quillmarsh/Scripts/Data/Postcard/PostcardRecords.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "framework/mvs/CommonResult.h"

namespace Quillmarsh {

// One request about postcards. It gives the reply, or none after a failure, which is logged but not shown:
//     auto series = co_await Game::Command<GetPostcardSeriesCommand>(Token())->Execute();
template <class Reply, class... A> using PostcardCommand = BaseCommandResultAsync<std::optional<Reply>, A...>;

class GetPostcardSeriesCommand : public PostcardCommand<HttpPostcardSeriesResponse> {
    Task<std::optional<HttpPostcardSeriesResponse>> ExecuteCore() override;
};

class GetSeriesDetailCommand : public PostcardCommand<HttpSeriesDetailResponse, int64_t> {
    Task<std::optional<HttpSeriesDetailResponse>> ExecuteCore(int64_t seriesId) override;
};

// The page after that copy; 0 for the first.
class GetPostcardReceiveCommand : public PostcardCommand<HttpPostcardReceivedResponse, int64_t> {
    Task<std::optional<HttpPostcardReceivedResponse>> ExecuteCore(int64_t lastId) override;
};

// One copy, or with the id 0 all of the player's own. Behind the loading overlay.
class GetPostcardDetailsCommand : public PostcardCommand<HttpPostcardDetailsResponse, int64_t, int64_t> {
    Task<std::optional<HttpPostcardDetailsResponse>> ExecuteCore(int64_t id, int64_t postcardId) override;
};

// Of the card that the level wins.
class GetPostcardInfoCommand : public PostcardCommand<HttpPostcardInfoResponse, Held<MapStruct>> {
    Task<std::optional<HttpPostcardInfoResponse>> ExecuteCore(Held<MapStruct> map) override;
};

// Makes a copy. A win goes through PostcardHelper::SendAttainPostcard, which does not give up.
class PostAttainPostcardCommand : public BaseCommandResultAsync<CommonResult<>, int64_t> {
    Task<CommonResult<>> ExecuteCore(int64_t postcardId) override;
};

// Marks the series as claimed; crediting its reward is for the caller.
class PostGetSeriesAwardCommand : public BaseCommandResultAsync<CommonResult<>, int64_t> {
    Task<CommonResult<>> ExecuteCore(int64_t seriesId) override;
};

// Marks a received copy as opened.
class PostPostcardViewCommand : public PostcardCommand<HttpPostcardViewResponse, int64_t> {
    Task<std::optional<HttpPostcardViewResponse>> ExecuteCore(int64_t id) override;
};

// Sends a copy without the host's dialog, behind the loading overlay. The screens use SharePostcardCommand.
class PostSendPostcardCommand : public BaseCommandResultAsync<bool, int64_t> {
    Task<bool> ExecuteCore(int64_t pid) override;
};

// Refreshes the two counts of UserRedModel; a failure leaves them.
class PostcardDotCommand : public BaseCommandResultAsync<bool> {
    Task<bool> ExecuteCore() override;
};

} // namespace Quillmarsh
