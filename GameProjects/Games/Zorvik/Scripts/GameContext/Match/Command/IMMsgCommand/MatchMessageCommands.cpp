/*
 * Applies the server's messages about matches and the team's room to MatchModel. Messages without
 * a room are checked here, by their send time and by the match or fight they concern. The
 * OnRoomMessage handlers are reached through OwnRoomCommand, which has already compared the match
 * id and ruled out a begun fight. A join fetches the room anew, while the other room messages
 * change the model directly.
 */
#include "Zorvik/Scripts/GameContext/Match/Command/IMMsgCommand/MatchMessageCommands.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Match/Command/MatchSyncCommand.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "Zorvik/Scripts/GameContext/Seat/TeamRoom.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Command/OpenTeamDisbandedPanelCommand.h"
#include "engine/core/Numbers.h"
#include "foundation/Log.h"

namespace Zorvik {

namespace {

Held<MatchModel> Room() { return Game::Model<MatchModel>(); }

ESelectGameStatus ScreenStatus() { return Game::Model<SelectGameModel>()->Status(); }

// Both must hold, because a message sent in time may still concern a fight that was closed
// meanwhile. A caller that has no fight's room passes 0.
bool IsAwaited(const TIMServerMessage& message, int fightRoomId) {
    return Room()->IsAwaited(message.sendTime) && !Room()->IsClosedFight(fightRoomId);
}

// An entry in the host's seat is not enough; with a joinStatus of 0 the host counts as absent.
bool IsHostPresent() {
    auto* host = Room()->GetMatchUserData(EMatchSeat::Host);
    return host && host->joinStatus != 0;
}

} // namespace

void MatchSuccessCommand::OnMessage(const IM_MatchSuccess& success, const TIMServerMessage& message) {
    // Only a repeat for the same room is dropped here. A success for another room goes on to the
    // check below and may replace the match that is held.
    if (Room()->IsMatched() && success.roomId == Room()->MatchSuccessData().roomId) return;
    if (IsAwaited(message, success.roomId)) Room()->SetMatchSuccessData(success);
}

void MatchChangeInviteCommand::OnMessage(const IM_MatchChangeInvite& offer, const TIMServerMessage& message) {
    // A team may offer again, but its message may also come twice.
    bool isRepeated = message.sendTime == Room()->SwitchMatchLevelTime() &&
                      offer.inviteMatchId == Room()->SwitchMatchLevelData().inviteMatchId;
    // An offer is ignored once a match is held. The send time is stored with the offer, so that
    // the next message can be compared with both.
    if (!Room()->IsMatched() && !isRepeated && Room()->IsAwaited(message.sendTime))
        Room()->SetSwitchMatchLevelData(offer, message.sendTime);
}

void GameStartFailedCommand::OnMessage(const IM_GameStartFailed& failure, const TIMServerMessage& message) {
    // Text that is not a number counts as room 0. While a match is held, only the failure of its
    // own room gets past the next line.
    int roomId = ParseInt(failure.roomId).value_or(0);
    if (Room()->IsMatched() && roomId != Room()->MatchSuccessData().roomId) return;
    if (!IsAwaited(message, roomId)) return;
    // The match itself may have been lost.
    Room()->CloseFight(roomId);
    // The room is closed first, so a repeat of this message or a late success for the same room no
    // longer passes IsAwaited.
    Room()->SetGameStartFailed();
}

void MatchFailCommand::OnMessage(const IM_MatchFail& failure, const TIMServerMessage& message) {
    // The message has no fight's room, hence the 0. The id is checked second, so a message that is
    // not awaited causes no log entry there.
    if (IsAwaited(message, 0) && Game::Command<CheckMatchIdCommand>()->Execute(failure.matchId))
        Room()->SetMatchFailData(failure);
}

void MatchChangeCommand::OnRoomMessage(const IM_MatchChange& change) {
    if (change.levelId.empty()) return Log::Error(this, "levelId is null or empty!");
    auto* level = Game::Model<Tables>()->TbLevelConfig.GetOrDefault(change.levelId);
    if (!level) return Log::Error(this, "levelId:", change.levelId, "get data failed!");
    // The checks come before the first change, so a message that is turned down leaves the
    // selected level as it was.
    if (ScreenStatus() == ESelectGameStatus::Match) return Log::Warning(this, "status change to Match!");
    Room()->SetSelectLevelData(level);
    Game::Model<SeatModel>()->OnRoomNews();
}

void MatchJoinCommand::OnRoomMessage(const IM_MatchJoin& join) {
    // The handler does not wait for the fetch; MatchSyncCommand stores the room when the answer
    // comes.
    Forget(Game::Command<MatchSyncCommand>()->Execute(join.matchId, ESyncAction::partnerJoin));
}

void MatchQuitCommand::OnRoomMessage(const IM_MatchQuit& quit) {
    if (ScreenStatus() != ESelectGameStatus::TeamUp)
        return Log::Warning(this, "status:", ScreenStatus(), "not TeamUp!");
    // The user is removed before the host's seat is examined, so that a host who has just quit is
    // found absent. The player's own quit ends without a panel or toast, the host's opens the
    // panel, and a partner's shows the toast.
    Room()->RemoveMatchUserData(quit.userId);
    if (quit.userId == Game::UserId()) return OnRoomGone();
    if (!IsHostPresent()) {
        OnRoomGone();
        return Forget(Game::Command<OpenTeamDisbandedPanelCommand>()->Execute());
    }
    // No fight comes of a team that has come apart.
    if (!Room()->IsMatched()) Room()->RemoveLoadSaveLoading();
    Game::Toast(LanguageKey::PartnerHasLeft);
    Game::Model<SeatModel>()->OnRoomNews();
}

void MatchUserInfoChangeCommand::OnRoomMessage(const IM_MatchUserInfoChange& change) { Room()->SetNewOutfits(change); }

void PartnerPrepareStatusCommand::OnRoomMessage(const IM_PartnerPrepareStatus& status) {
    Room()->SetTeamMemberPrepare(status.prepared);
}

} // namespace Zorvik
