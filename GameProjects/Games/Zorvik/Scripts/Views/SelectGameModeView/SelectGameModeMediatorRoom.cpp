#include "Zorvik/Scripts/Config/LevelRows.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "Zorvik/Scripts/GameContext/Match/MatchChecks.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Scene/SceneMediators.h"
#include "Zorvik/Scripts/Views/LoadGameView/LoadGameMediator.h"
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsMediator.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Command/MatchRequestCommands.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Command/TeamRoom.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/MatchPanel/MatchPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeView.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SwitchLevelView/OpenSwitchLevelViewCommand.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

namespace {

// Up until the result is dropped.
[[nodiscard]] Subscription RaiseFlag(bool& flag) {
    flag = true;
    return Subscription([&flag] { flag = false; });
}

} // namespace

void SelectGameModeMediator::FollowRoom() {
    auto matchId = Game::Model<MatchModel>()->MatchId();
    if (std::exchange(_matchId, matchId) == matchId) return;
    _room.Renew({Token()});
    ViewHelper::RemoveSubView<PopupOptionsMediator>(Self());
}

void SelectGameModeMediator::LoseRoom() {
    Show(Game::Model<MatchModel>()->SelectLevelData(), EStatus::SelectLevel, true);
}

void SelectGameModeMediator::GiveUpRoom() {
    if (_matchId.empty()) return;
    LeaveRoom(_matchId);
    LoseRoom();
}

Task<bool> SelectGameModeMediator::Confirm(PopupOptionsData question, EnumPopupOptionType yes) {
    auto room = _room.Token();
    auto choice = ZorvLobbyController::ExecutePopupOptionsViewCommand(true, question, Self()).first;
    co_return co_await Attach(choice, room) == yes;
}

// The host asks for the real name by itself, and -1 is no refusal but an error that has been logged.
void SelectGameModeMediator::ShowRefusal(const Failed& failure) {
    if (failure.errorCode != HttpErrorCode::NeedRealNameAuth && failure.errorCode != -1) Game::ToastText(failure.error);
    if (failure.errorCode == HttpErrorCode::MatchDoesNotExist) LoseRoom();
}

Task<> SelectGameModeMediator::OpenRoom(const LevelConfigData* level) {
    if (_isOpeningRoom) co_return;
    auto opening = RaiseFlag(_isOpeningRoom);
    auto token = _room.Token();
    if (!co_await Game::Command<CheckEnableTeamUpCommand>(token)->Execute(level, true, Self())) co_return;
    auto room = co_await Game::Command<PostMatchCommand>(token)->Execute(level->LevelID, "", 0);
    if (!room.IsSuccess()) co_return ShowRefusal(room.AsFailure());
    Game::Model<MatchModel>()->SetMatchData(room.Value());
    Show(level, EStatus::TeamUp, true);
}

// The player has come to invite somebody, and needs a room for that.
Task<> SelectGameModeMediator::PickLevelForInvitation() {
    auto* level = co_await Game::Command<OpenSwitchLevelViewCommand>(_room.Token())->Execute(_levelGroups, Self());
    if (!level) co_return;
    TurnTo(level);
    co_await OpenRoom(level);
}

Task<> SelectGameModeMediator::PickTeamLevel() {
    auto* level = co_await Game::Command<OpenSwitchLevelViewCommand>(_room.Token())->Execute(_levelGroups, Self());
    if (level) co_await SwitchTeamupLevel(level);
}

Task<> SelectGameModeMediator::SwitchTeamupLevel(const LevelConfigData* level) {
    auto result = co_await Game::Command<PatchMatchCommand>(_room.Token())->Execute(_matchId, level->LevelID);
    if (!result.IsSuccess()) co_return ShowRefusal(result.AsFailure());
    Show(level, Status(), true);
}

Task<> SelectGameModeMediator::OnMatchButtonClick() {
    return Game::Model<MatchModel>()->IsOwnerHost() ? StartMatch() : ReadyTeamUp();
}

Task<> SelectGameModeMediator::StartMatch() {
    auto token = _room.Token();
    auto match = Game::Model<MatchModel>();
    bool isSave = match->IsLoadSave();
    if (isSave) {
        auto question =
            PopupOptionsData::TwoButtons(Game::Text(LanguageKey::ContinueSave), Game::Text(LanguageKey::SaveIsUsedUp),
                                         Game::Text(LanguageKey::NotNow), Game::Text(LanguageKey::ContinueSave));
        if (!co_await Confirm(question, EnumPopupOptionType::Right)) co_return;
    }
    if (!co_await Game::Command<CheckEnableStartMatchCommand>(token)->Execute()) co_return;
    auto start = isSave ? Game::Command<PostArchiveStartCommand>(token)->Execute(_matchId, match->MatchData().playId)
                        : Game::Command<PostMatchStartCommand>(token)->Execute(_matchId);
    auto result = co_await start;

    // The server's message may overtake its reply.
    if (match->IsMatched()) co_return;
    if (result.IsSuccess() && match->IsHaveMember())
        View()->MatchPanel->WaitForFight();
    else if (result.IsSuccess())
        Show(match->SelectLevelData(), EStatus::Match, true);
    else if (result.ErrorCode() == HttpErrorCode::SaveArchivesExpired)
        co_await BackToSelectLevel(false);
    else if (result.ErrorCode() == HttpErrorCode::MatchDoesNotExist)
        LoseRoom();
}

Task<> SelectGameModeMediator::ReadyTeamUp() {
    auto token = _room.Token();
    auto match = Game::Model<MatchModel>();
    if (!co_await Game::Command<CheckEnableStartMatchCommand>(token)->Execute()) co_return;
    auto* member = match->GetMatchUserData(EMatchSeat::Member);
    if (!member) {
        Log::Error(_LOG_TAG, "ReadyTeamUp memberData is null!");
        co_return co_await View()->MatchPanel->SyncMatch();
    }
    int prepared = member->isPrepare == 0;
    auto result = co_await Game::Command<PostPrepareCommand>(token)->Execute(_matchId, prepared);
    if (!result.IsSuccess()) co_return ShowRefusal(result.AsFailure());
    match->SetTeamMemberPrepare(prepared);
}

Task<> SelectGameModeMediator::Kick(int64_t userId) {
    auto token = _room.Token();
    auto match = Game::Model<MatchModel>();
    if (!co_await Confirm({.TitleText = Game::Text(LanguageKey::RemovePartner)}, EnumPopupOptionType::Right)) co_return;
    auto result =
        co_await Game::Command<DeleteMatchCommand>(token)->Execute(_matchId, EDeleteMatchReason::kickout, userId);
    if (!result.IsSuccess()) co_return ShowRefusal(result.AsFailure());
    match->RemoveMatchUserData(userId);
    Forget(Game::Command<SelectGameModeViewCommand>()->Execute(true, match->SelectLevelData(), Status()));
}

Task<> SelectGameModeMediator::BackToTeamUp() {
    auto match = Game::Model<MatchModel>();
    if (match->IsMatched()) co_return;
    auto goingBack = RaiseFlag(_isProcessBack);
    auto result =
        co_await Game::Command<PostStopMatchCommand>(_room.Token())->Execute(_matchId, match->MatchData().levelId);
    if (match->IsMatched()) co_return;
    if (!result.IsSuccess() && result.ErrorCode() == HttpErrorCode::GameIsStart)
        co_return Forget(View()->MatchPanel->ShowMatchSuccessPanel());
    if (Status() == EStatus::Match) Game::Toast(LanguageKey::SearchStopped);
    Show(match->SelectLevelData(), EStatus::TeamUp, true);
}

Task<> SelectGameModeMediator::BackToSelectLevel(bool isPopupMsgBox) {
    auto goingBack = RaiseFlag(_isProcessBack);
    auto token = _room.Token();
    auto match = Game::Model<MatchModel>();
    auto* member = match->GetMatchUserData(EMatchSeat::Member);
    if (isPopupMsgBox && member && member->joinStatus == 1) {
        auto question = PopupOptionsData::TwoButtons(
            Game::Text(match->IsOwnerHost() ? LanguageKey::BreakUpTeam : LanguageKey::LeaveTeam), "",
            Game::Text(LanguageKey::Confirm), Game::Text(LanguageKey::Cancel));
        if (!co_await Confirm(question, EnumPopupOptionType::Left)) co_return;
    }
    auto left =
        co_await Game::Command<DeleteMatchCommand>(token)->Execute(_matchId, EDeleteMatchReason::self, std::nullopt);
    if (left.IsUnanswered()) LeaveRoom(_matchId);

    bool cameFromSaves = match->IsLoadSave() && match->IsOwnerHost();
    LoseRoom();
    if (!cameFromSaves) co_return;
    ViewHelper::LoadSubView<MainSceneViewMediator, LoadGameMediator>()->ReLoadSavedData(true);
    ZorvLobbyController::ExecuteSelectGameModeViewCommand(false);
}

} // namespace Zorvik
