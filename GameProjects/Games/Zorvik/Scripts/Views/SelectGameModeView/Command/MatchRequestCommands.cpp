/*
 * Sends the match requests that need more than a plain call: one stores its reply, one gives up a
 * room that nobody waits for, one logs its refusal. The Request methods wrap the reply in a
 * success, and the OnFailure methods hand the failure on unchanged. In PostMatchCommand the two
 * share _entry, which Request sets before it sends anything.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/Command/MatchRequestCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Command/TeamRoom.h"
#include "foundation/Log.h"

namespace Zorvik {
namespace {

Held<MatchApiService> MatchApi() { return Game::Service<MatchApiService>(); }

} // namespace

Task<CommonResult<GetHomeResponseData>> GetMatchHomeCommand::Request() {
    auto reply = co_await MatchApi()->GetHome(Token());
    Game::Model<SelectGameModel>()->UpdateData(reply);
    co_return Success(reply);
}

Task<CommonResult<PostMatchResponseData>> PostMatchCommand::Request(std::string levelId, std::string playId,
                                                                    int voiceStatus) {
    // Ends a search for a lost room that is still running; the next renewal cancels this entry in
    // turn.
    _entry = Game::Model<MatchModel>()->LostRoomSearch.Renew({Game::Token()});
    // Without the token: a room that nobody waits for any more is left as soon as it is known.
    auto room = co_await MatchApi()->PostMatch(levelId, playId, voiceStatus, {});
    if (Token().IsCancelled()) LeaveRoom(room.matchId);
    co_return Success(room);
}

Task<Failed> PostMatchCommand::OnFailure(Failed failure, std::string, std::string, int) {
    // Only silence leaves it open whether the server has made a room, so an answered refusal
    // starts no search.
    if (CommonResult<>(failure).IsUnanswered()) LeaveLostRoom(_entry);
    co_return failure;
}

Task<CommonResult<>> PostMembersCommand::Request(std::string matchId, int roomId) {
    co_await MatchApi()->PostMembers(matchId, roomId, Token());
    co_return Success();
}

Task<Failed> PostMembersCommand::OnFailure(Failed failure, std::string, int) {
    Log::Warning(this, failure.errorCode, failure.error);
    co_return failure;
}

Task<CommonResult<GameSyncResponse>> GetSyncGameCommand::Request(int roomId) {
    co_return Success(co_await MatchApi()->SyncGamePlay("", roomId));
}

} // namespace Zorvik
