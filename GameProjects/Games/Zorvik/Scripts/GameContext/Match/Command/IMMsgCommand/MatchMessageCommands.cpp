#include "Zorvik/Scripts/GameContext/Match/Command/IMMsgCommand/MatchMessageCommands.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewCommands.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Command/MatchSyncCommand.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Command/OpenTeamDisbandedPanelCommand.h"
#include "foundation/Log.h"

namespace Zorvik {

namespace {

Held<MatchModel> Room() { return Game::Model<MatchModel>(); }

ESelectGameStatus ScreenStatus() { return Game::Model<SelectGameModel>()->Status(); }

void Redraw(ESelectGameStatus status) {
    Forget(Game::Command<SelectGameModeViewCommand>()->Execute(true, Room()->SelectLevelData(), status));
}

bool IsHostPresent() {
    auto* host = Room()->GetMatchUserData(EMatchSeat::Host);
    return host && host->joinStatus != 0;
}

Task<> Disband(std::string matchId) {
    ZorvLobbyController::ExecuteSkinGalleryViewCommand(false);
    ZorvLobbyController::ExecuteShowViewCommand(false);
    co_await Game::Command<OpenTeamDisbandedPanelCommand>()->Execute();
    // The player may have followed another invitation meanwhile.
    if (Room() && Room()->MatchId() == matchId) Redraw(ESelectGameStatus::SelectLevel);
}

} // namespace

void MatchSuccessCommand::OnMessage(const IM_MatchSuccess& success, const TIMServerMessage&) {
    if (Room()->IsMatched() && success.roomId == Room()->MatchSuccessData().roomId) return;
    Room()->SetMatchSuccessData(success);
}

void MatchChangeInviteCommand::OnMessage(const IM_MatchChangeInvite& offer, const TIMServerMessage& message) {
    // A team may offer again, but its message may also come twice.
    bool isRepeated = message.sendTime == Room()->SwitchMatchLevelTime() &&
                      offer.inviteMatchId == Room()->SwitchMatchLevelData().inviteMatchId;
    if (!Room()->IsMatched() && !isRepeated) Room()->SetSwitchMatchLevelData(offer, message.sendTime);
}

void GameStartFailedCommand::OnMessage(const IM_GameStartFailed& failure, const TIMServerMessage&) {
    if (Room()->IsMatched() && failure.roomId != std::to_string(Room()->MatchSuccessData().roomId)) return;
    Room()->SetGameStartFailed();
}

void MatchFailCommand::OnRoomMessage(const IM_MatchFail& failure) { Room()->SetMatchFailData(failure); }

void MatchChangeCommand::OnRoomMessage(const IM_MatchChange& change) {
    if (change.levelId.empty()) return Log::Error(this, "levelId is null or empty!");
    auto* level = Game::Model<Tables>()->TbLevelConfig.GetOrDefault(change.levelId);
    if (!level) return Log::Error(this, "levelId:", change.levelId, "get data failed!");
    if (ScreenStatus() == ESelectGameStatus::Match) return Log::Warning(this, "status change to Match!");
    Room()->SetSelectLevelData(level);
    Redraw(ScreenStatus());
}

void MatchJoinCommand::OnRoomMessage(const IM_MatchJoin& join) {
    Forget(Game::Command<MatchSyncCommand>()->Execute(join.matchId, ESyncAction::partnerJoin, std::nullopt));
}

void MatchQuitCommand::OnRoomMessage(const IM_MatchQuit& quit) {
    if (ScreenStatus() != ESelectGameStatus::TeamUp)
        return Log::Warning(this, "status:", ScreenStatus(), "not TeamUp!");
    // That has been told already.
    if (!IsHostPresent()) return;
    Room()->RemoveMatchUserData(quit.userId);
    // No fight comes of a team that has come apart.
    if (!Room()->IsMatched()) Room()->RemoveLoadSaveLoading();
    if (!IsHostPresent()) return Forget(Disband(quit.matchId));
    bool isOwn = quit.userId == Game::UserId();
    if (!isOwn) Game::Toast(LanguageKey::PartnerHasLeft);
    Redraw(isOwn ? ESelectGameStatus::SelectLevel : ESelectGameStatus::TeamUp);
}

void MatchUserInfoChangeCommand::OnRoomMessage(const IM_MatchUserInfoChange& change) { Room()->SetNewOutfits(change); }

void PartnerPrepareStatusCommand::OnRoomMessage(const IM_PartnerPrepareStatus& status) {
    Room()->SetTeamMemberPrepare(status.prepared);
}

} // namespace Zorvik
