/*
 * Carries out the postcard requests that need more than a plain service call. Each Request awaits
 * PostcardApiService and wraps the outcome in a CommonResult; where the reply holds nothing for
 * the caller, it gives bare success.
 */
#include "Quillmarsh/Scripts/Views/PostcardView/Command/PostcardCommands.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserRedModel.h"

namespace Quillmarsh {

namespace {
constexpr double SpinnerDelay = 0.5;
}

Task<CommonResult<HttpPostcardInfoResponse>> GetPostcardInfoCommand::Request(Held<MapStruct> map) {
    co_return Success(co_await PostcardApiService::Ins()->GetPostcardInfo(map->rewardPostcard));
}

// The service takes the card first and the copy second, the reverse of the order here. Both are
// int64_t, so a swap would compile unnoticed.
Task<CommonResult<HttpPostcardDetailsResponse>> GetPostcardDetailsCommand::Request(int64_t id, int64_t postcardId) {
    LoadingHold loading(this, SpinnerDelay);
    co_return Success(co_await Attach(PostcardApiService::Ins()->GetPostcardDetails(postcardId, id), Token()));
}

Task<CommonResult<>> PostSendPostcardCommand::Request(int64_t pid) {
    // Lives in the coroutine's frame, so the hold lasts through the await below and ends with the
    // request.
    LoadingHold loading(this, SpinnerDelay);
    co_await Attach(PostcardApiService::Ins()->PostSendPostcard(pid), Token());
    co_return Success();
}

Task<CommonResult<>> PostcardDotCommand::Request() {
    UserRedModel::Ins()->SetPostcardDot(co_await PostcardApiService::Ins()->GetPostcardDot());
    co_return Success();
}

Task<CommonResult<>> PostAttainPostcardCommand::Request(int64_t postcardId) {
    co_await PostcardApiService::Ins()->PostAttainPostcard(postcardId);
    co_return Success();
}

Task<CommonResult<>> PostGetSeriesAwardCommand::Request(int64_t seriesId) {
    co_await PostcardApiService::Ins()->PostGetSeriesAward(seriesId);
    co_return Success();
}

} // namespace Quillmarsh
