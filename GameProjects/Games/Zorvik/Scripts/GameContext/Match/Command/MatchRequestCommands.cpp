/*
 * Carries out the match requests that need their own request or their own way to settle a lost
 * answer. LookUp either fetches the room and compares it with the wanted change, or sends the
 * request again where a repeat does no harm. A success from it means that the change is known to
 * stand, and an empty CommonResult that it is not.
 */
#include "Zorvik/Scripts/GameContext/Match/Command/MatchRequestCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/Command/MatchSyncCommand.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "foundation/Log.h"

namespace Zorvik {
namespace {

Held<MatchApiService> MatchApi() { return Game::Service<MatchApiService>(); }

// MatchSyncCommand writes the room into MatchModel, and isDone then reads it there. If a later
// sync was stored first, this one still succeeds and isDone judges the newer room. The parameters
// are taken by value because the coroutine uses them after it has been suspended.
Task<CommonResult<>> FetchOutcome(std::string matchId, std::function<bool(const MatchModel& room)> isDone) {
    auto room = co_await Game::Command<MatchSyncCommand>()->Execute(matchId, ESyncAction::status);
    co_return room.IsSuccess() && isDone(*Game::Model<MatchModel>()) ? Success() : CommonResult<>();
}

} // namespace

Task<CommonResult<GetHomeResponseData>> GetMatchHomeCommand::Request() {
    auto reply = co_await MatchApi()->GetHome(Token());
    Game::Model<SelectGameModel>()->UpdateData(reply);
    co_return Success(reply);
}

Task<CommonResult<PostMatchResponseData>> PostMatchCommand::LookUp(std::string levelId, std::string playId,
                                                                   int voiceStatus) {
    co_return Success(co_await MatchApi()->PostMatch(levelId, playId, voiceStatus, Token()));
}

Task<CommonResult<>> PatchMatchCommand::LookUp(std::string matchId, std::string levelId) {
    // This function is no coroutine, so its parameters are gone before the answer comes. The
    // lambda therefore captures a copy of levelId, and must not take it by reference.
    return FetchOutcome(matchId, [=](auto& room) { return room.MatchData().levelId == levelId; });
}

Task<CommonResult<>> PostPrepareCommand::LookUp(std::string matchId, int prepared) {
    return FetchOutcome(matchId, [=](auto& room) {
        // With 1 asked for, a member whose isPrepare is still 0 means not done, and so does an
        // empty member's seat.
        auto* member = room.GetMatchUserData(EMatchSeat::Member);
        return member && member->isPrepare == prepared;
    });
}

Task<CommonResult<>> DeleteMatchCommand::LookUp(std::string matchId, EDeleteMatchReason,
                                                std::optional<int64_t> userId) {
    // A member who was to be removed is gone once no user of the fetched room has that id.
    return FetchOutcome(matchId, [=](auto& room) {
        return std::ranges::none_of(room.MatchData().users, [=](auto& one) { return one.user.userId == userId; });
    });
}

Task<CommonResult<>> LeaveMatchCommand::Request(std::string matchId) {
    co_await MatchApi()->DeleteMatch(matchId, EDeleteMatchReason::self, std::nullopt, Token());
    co_return Success();
}

// Sent again while the player comes back, it would take them out of the room behind their back.
Task<CommonResult<>> LeaveMatchCommand::LookUp(std::string matchId) {
    // The seat is asked only after its pending answer, as it could otherwise still show the state
    // before a return. If the player sits in this room again, success ends the matter without
    // another DELETE.
    auto seat = Game::Model<SeatModel>();
    co_await seat->UntilAnswered(Token());
    co_return seat->IsIn(matchId) ? Success() : CommonResult<>();
}

Task<CommonResult<>> PostJoinCommand::LookUp(std::string matchId) {
    co_await MatchApi()->PostJoin(matchId, Token());
    co_return Success();
}

Task<CommonResult<>> PostMatchStartCommand::LookUp(std::string matchId) {
    co_await MatchApi()->PostMatchStart(matchId, Token());
    co_return Success();
}

Task<CommonResult<>> PostArchiveStartCommand::LookUp(std::string matchId, std::string playId) {
    co_await MatchApi()->PostArchiveStart(matchId, playId, Token());
    co_return Success();
}

Task<CommonResult<>> PostMembersCommand::Request(std::string matchId, int roomId) {
    co_await MatchApi()->PostMembers(matchId, roomId, Token());
    co_return Success();
}

Task<Failed> PostMembersCommand::OnFailure(Failed failure, std::string, int) {
    // The failure is logged and returned unchanged, so the caller still learns of it.
    Log::Warning(this, failure.errorCode, failure.error);
    co_return failure;
}

Task<CommonResult<GameSyncResponse>> GetSyncGameCommand::Request(int roomId) {
    co_return Success(co_await MatchApi()->SyncGamePlay("", roomId));
}

} // namespace Zorvik
