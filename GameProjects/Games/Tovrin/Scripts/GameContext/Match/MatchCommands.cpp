/*
 * Joins and leaves the matching queue, and turns the replies into results. Request sends the call,
 * and LookUp settles an attempt whose reply was lost.
 */
#include "Tovrin/Scripts/GameContext/Match/MatchCommands.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Match/MatchModel.h"

namespace Tovrin {

Task<CommonResult<>> JoinMatchCommand::Request(int64_t joinTimestampMs, std::string matchId) {
    auto reply = co_await CallService<&MatchService::PostMatchRequest>(*this, joinTimestampMs, matchId);
    // The empty result is the failure. It leaves before the model is touched, so the earlier tips
    // stay.
    if (!reply || !reply->tips) co_return {};
    Game::Model<MatchModel>()->SetMatchTips(*reply->tips);
    co_return Success();
}

Task<CommonResult<>> JoinMatchCommand::LookUp(int64_t joinTimestampMs, std::string matchId) {
    // A match that has been found proves that the entry arrived, so joining again would be wrong.
    // No new tips are fetched then.
    if (Game::Model<MatchModel>()->IsMatchSuccess().Value()) return CompletedTask(CommonResult<>(Success()));
    return Request(joinTimestampMs, matchId);
}

Task<CommonResult<>> ExitMatchCommand::Request() {
    auto reply = co_await Attach(CallService<&MatchService::DeleteMatchRequest>(*this), Token());
    // Only the presence of a reply counts; its content is not read.
    co_return reply ? Success() : CommonResult<>();
}

} // namespace Tovrin
