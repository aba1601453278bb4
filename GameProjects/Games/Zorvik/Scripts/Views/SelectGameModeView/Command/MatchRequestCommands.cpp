#include "Zorvik/Scripts/Views/SelectGameModeView/Command/MatchRequestCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/MatchApiService.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Command/TeamRoom.h"
#include "foundation/Log.h"

namespace Zorvik {
namespace {

Held<MatchApiService> MatchApi() { return Game::Service<MatchApiService>(); }

Task<CommonResult<>> SuccessAfter(Task<EmptyHttpRespose> request) {
    co_await request;
    co_return Success();
}

} // namespace

Task<CommonResult<GetHomeResponseData>> GetMatchHomeCommand::Request() {
    auto reply = co_await MatchApi()->GetHome(Token());
    Game::Model<SelectGameModel>()->UpdateData(reply);
    co_return Success(reply);
}

Task<CommonResult<PostMatchResponseData>> PostMatchCommand::Request(std::string levelId, std::string playId,
                                                                    int voiceStatus) {
    // Without the token: a room that nobody waits for any more is left as soon as it is known.
    auto room = co_await MatchApi()->PostMatch(levelId, playId, voiceStatus, {});
    if (Token().IsCancelled()) LeaveRoom(room.matchId);
    co_return Success(room);
}

Task<CommonResult<>> PatchMatchCommand::Request(std::string matchId, std::string levelId) {
    return SuccessAfter(MatchApi()->PatchMatch(matchId, levelId, Token()));
}

Task<CommonResult<>> PatchMatchVoiceCommand::Request(std::string matchId, int voiceStatus) {
    return SuccessAfter(MatchApi()->PatchVoice(matchId, voiceStatus, Token()));
}

Task<CommonResult<>> PostJoinCommand::Request(std::string matchId) {
    return SuccessAfter(MatchApi()->PostJoin(matchId, Token()));
}

Task<CommonResult<>> PostPrepareCommand::Request(std::string matchId, int prepared) {
    return SuccessAfter(MatchApi()->PostPrepare(matchId, prepared, Token()));
}

Task<CommonResult<PostMatchResponseData>> GetSyncCommand::Request(std::string matchId, ESyncAction action) {
    co_return Success(co_await MatchApi()->GetSync(matchId, action, Token()));
}

Task<CommonResult<>> DeleteMatchCommand::Request(std::string matchId, EDeleteMatchReason reason,
                                                 std::optional<int64_t> userId) {
    return SuccessAfter(MatchApi()->DeleteMatch(matchId, reason, userId, Token()));
}

Task<CommonResult<PostInviteResponseData>> PostInviteCommand::Request(std::string matchId,
                                                                      std::optional<int64_t> userId) {
    co_return Success(co_await MatchApi()->PostInvite(matchId, userId, Token()));
}

Task<CommonResult<PostMatchAcceptResponseData>> PostMatchAcceptCommand::Request(std::string inviteId) {
    co_return Success(co_await MatchApi()->PostMatchAccept(inviteId, Token()));
}

Task<CommonResult<>> PostRefuseCommand::Request(std::string inviteId) {
    return SuccessAfter(MatchApi()->PostRefuse(inviteId, Token()));
}

Task<CommonResult<PostShareResponseData>> PostShareCommand::Request(std::string matchId, std::string shareTo) {
    co_return Success(co_await MatchApi()->PostShare(matchId, shareTo, Token()));
}

Task<CommonResult<>> PostMatchStartCommand::Request(std::string matchId) {
    return SuccessAfter(MatchApi()->PostMatchStart(matchId, Token()));
}

Task<CommonResult<>> PostArchiveStartCommand::Request(std::string matchId, std::string playId) {
    return SuccessAfter(MatchApi()->PostArchiveStart(matchId, playId, Token()));
}

Task<CommonResult<>> PostStopMatchCommand::Request(std::string matchId, std::string levelId) {
    return SuccessAfter(MatchApi()->PostStopMatch(matchId, levelId, Token()));
}

Task<CommonResult<>> PostChangeAcceptCommand::Request(std::string inviteMatchId) {
    return SuccessAfter(MatchApi()->PostChangeAccept(inviteMatchId, Token()));
}

Task<CommonResult<>> PostMembersCommand::Request(std::string matchId, int roomId) {
    return SuccessAfter(MatchApi()->PostMembers(matchId, roomId, Token()));
}

Task<Failed> PostMembersCommand::OnFailure(Failed failure, std::string, int) {
    Log::Warning(this, failure.errorCode, failure.error);
    co_return failure;
}

Task<CommonResult<GameSyncResponse>> GetSyncGameCommand::Request(int roomId) {
    co_return Success(co_await MatchApi()->SyncGamePlay("", roomId));
}

} // namespace Zorvik
