#include "Quillmarsh/Scripts/Views/PostcardView/Command/PostcardCommands.h"
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserRedModel.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameRequest.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Service/PostcardApiService.h"

namespace Quillmarsh {

using GameRequest::OrLogged, GameRequest::ResultOf;

namespace {
constexpr double SpinnerDelay = 0.5;
}

Task<std::optional<HttpPostcardSeriesResponse>> GetPostcardSeriesCommand::ExecuteCore() {
    return OrLogged(PostcardApiService::Ins()->GetPostcardSeries());
}

Task<std::optional<HttpSeriesDetailResponse>> GetSeriesDetailCommand::ExecuteCore(int64_t seriesId) {
    return OrLogged(PostcardApiService::Ins()->GetSeriesDetail(seriesId));
}

Task<std::optional<HttpPostcardReceivedResponse>> GetPostcardReceiveCommand::ExecuteCore(int64_t lastId) {
    return OrLogged(PostcardApiService::Ins()->GetPostcardReceive(lastId));
}

Task<std::optional<HttpPostcardDetailsResponse>> GetPostcardDetailsCommand::ExecuteCore(int64_t id,
                                                                                        int64_t postcardId) {
    LoadingHold loading(this, SpinnerDelay);
    co_return co_await Attach(OrLogged(PostcardApiService::Ins()->GetPostcardDetails(postcardId, id)), Token());
}

Task<std::optional<HttpPostcardInfoResponse>> GetPostcardInfoCommand::ExecuteCore(Held<MapStruct> map) {
    return OrLogged(PostcardApiService::Ins()->GetPostcardInfo(map->rewardPostcard));
}

Task<CommonResult<>> PostAttainPostcardCommand::ExecuteCore(int64_t postcardId) {
    return ResultOf(PostcardApiService::Ins()->PostAttainPostcard(postcardId));
}

Task<CommonResult<>> PostGetSeriesAwardCommand::ExecuteCore(int64_t seriesId) {
    return ResultOf(PostcardApiService::Ins()->PostGetSeriesAward(seriesId));
}

Task<std::optional<HttpPostcardViewResponse>> PostPostcardViewCommand::ExecuteCore(int64_t id) {
    return OrLogged(PostcardApiService::Ins()->PostPostcardView(id));
}

Task<bool> PostSendPostcardCommand::ExecuteCore(int64_t pid) {
    LoadingHold loading(this, SpinnerDelay);
    co_return (co_await Attach(OrLogged(PostcardApiService::Ins()->PostSendPostcard(pid)), Token())).has_value();
}

Task<bool> PostcardDotCommand::ExecuteCore() {
    auto reply = co_await OrLogged(PostcardApiService::Ins()->GetPostcardDot());
    if (reply) UserRedModel::Ins()->SetPostcardDot(*reply);
    co_return reply.has_value();
}

} // namespace Quillmarsh
