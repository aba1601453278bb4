/*
 * Carries out what the player asks of a room: opening it, changing its level, getting ready,
 * searching, removing the partner and leaving. Most methods check or ask first, then send a
 * request with the room's token, and change MatchModel or SeatModel once the server has agreed;
 * the seat's news then brings the screen up to date. A request without an answer is kept apart
 * from a refusal, since the server may have acted on it. _isOpeningRoom and _isProcessBack are up
 * while such a step runs and hold off another.
 */
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "Zorvik/Scripts/Config/LevelRows.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "Zorvik/Scripts/GameContext/Match/Command/MatchRequestCommands.h"
#include "Zorvik/Scripts/GameContext/Match/MatchChecks.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "Zorvik/Scripts/GameContext/Seat/TeamRoom.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Scene/SceneMediators.h"
#include "Zorvik/Scripts/Views/LoadGameView/LoadGameMediator.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/MatchPanel/MatchPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeView.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SwitchLevelView/OpenSwitchLevelViewCommand.h"
#include "engine/tasks/Patience.h"
#include "engine/tasks/Wait.h"
#include "engine/ui/input/Pointers.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

namespace {

// Up until the result is dropped.
[[nodiscard]] Subscription RaiseFlag(bool& flag) {
    // The flag is held by reference and must outlive the subscription. Lowering it on drop covers
    // every co_return of the caller.
    flag = true;
    return Subscription([&flag] { flag = false; });
}

} // namespace

Task<bool> SelectGameModeMediator::Confirm(PopupOptionsData question, EnumPopupOptionType yes) {
    // Taken before the popup opens, so that the answer belongs to the room in which the question
    // was asked.
    auto room = _room.Token();
    auto choice = ZorvLobbyController::ExecutePopupOptionsViewCommand(true, question, Self()).first;
    co_return co_await Attach(choice, room) == yes;
}

void SelectGameModeMediator::ShowRefusal(const Failed& failure) {
    ToastRefusal(failure);
    if (failure.errorCode == HttpErrorCode::MatchDoesNotExist) OnRoomGone();
}

Task<> SelectGameModeMediator::OpenLevel(const LevelConfigData* level) {
    if (_isOpeningRoom) co_return;
    // The host may never answer for the microphone, and a second tap asks anew.
    if (!co_await Game::Command<CheckEnableTeamUpCommand>(_room.Token())->Execute(level, true, Self())) co_return;
    // Stays up until the method ends, so taps during the request are dropped at the top.
    auto opening = RaiseFlag(_isOpeningRoom);
    auto room = co_await OpenRoom(level->LevelID, "");
    // There is no room yet that could be gone, so the toast is enough and ShowRefusal isn't
    // needed.
    if (!room.IsSuccess()) ToastRefusal(room.AsFailure());
}

// The player has come to invite somebody, and needs a room for that.
Task<> SelectGameModeMediator::PickLevelForInvitation() {
    auto* level = co_await Game::Command<OpenSwitchLevelViewCommand>(_room.Token())->Execute(_levelGroups, Self());
    if (!level) co_return;
    // Turns the page first, so that the chosen level is on show even if opening the room fails.
    TurnTo(level);
    co_await OpenLevel(level);
}

Task<> SelectGameModeMediator::PickTeamLevel() {
    auto* level = co_await Game::Command<OpenSwitchLevelViewCommand>(_room.Token())->Execute(_levelGroups, Self());
    if (level) co_await SwitchTeamupLevel(level);
}

Task<> SelectGameModeMediator::SwitchTeamupLevel(const LevelConfigData* level) {
    auto room = Game::Model<MatchModel>();
    // Lasts until the method ends, on a refusal as well.
    LoadingHold loading(this);
    auto result = co_await Game::Command<PatchMatchCommand>(_room.Token())->Execute(room->MatchId(), level->LevelID);
    if (!result.IsSuccess()) co_return ShowRefusal(result.AsFailure());
    // The model has to hold the new level before the news goes out, as a redraw reads it from
    // there.
    room->SetSelectLevelData(level);
    Game::Model<SeatModel>()->OnRoomNews();
}

Task<> SelectGameModeMediator::OnMatchButtonClick() {
    // The screen's token, because the start may end the room and the pause below shouldn't depend
    // on it.
    auto token = Token();
    co_await (Game::Model<MatchModel>()->IsOwnerHost() ? StartMatch() : ReadyTeamUp());
    // The same key takes "I'm ready" back, which is not for the second tap of a double tap.
    co_await Wait::RealSeconds(Pointers::DoubleTapSeconds, token);
}

Task<> SelectGameModeMediator::StartMatch() {
    auto token = _room.Token();
    auto match = Game::Model<MatchModel>();
    // Read once, so the question and the request below agree on whether this is a save.
    bool isSave = match->IsLoadSave();
    if (isSave) {
        auto question =
            PopupOptionsData::TwoButtons(Game::Text(LanguageKey::ContinueSave), Game::Text(LanguageKey::SaveIsUsedUp),
                                         Game::Text(LanguageKey::NotNow), Game::Text(LanguageKey::ContinueSave));
        if (!co_await Confirm(question, EnumPopupOptionType::Right)) co_return;
    }
    if (!co_await Game::Command<CheckEnableStartMatchCommand>(token)->Execute()) co_return;
    // Held in a local to the end of the method, so it covers the request and the handling of its
    // reply.
    auto asking = match->AskForFight();
    auto start =
        isSave ? Game::Command<PostArchiveStartCommand>(token)->Execute(match->MatchId(), match->MatchData().playId)
               : Game::Command<PostMatchStartCommand>(token)->Execute(match->MatchId());
    auto result = co_await start;

    // The server's message may overtake its reply.
    if (match->IsMatched()) co_return;
    // With a partner the fight itself is awaited; alone, the search begins. Without an answer the
    // server may be searching already, so BackToTeamUp makes sure that it stops. An expired save
    // leaves the room without a question.
    if (result.IsSuccess() && match->IsHaveMember())
        View()->MatchPanel->WaitForFight();
    else if (result.IsSuccess())
        Game::Model<SeatModel>()->SetSearching(true);
    else if (result.IsUnanswered())
        co_await BackToTeamUp();
    else if (result.ErrorCode() == HttpErrorCode::SaveArchivesExpired)
        co_await BackToSelectLevel(false);
    else if (result.ErrorCode() == HttpErrorCode::MatchDoesNotExist)
        OnRoomGone();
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
    // Turns the present state round: 0 sends 1, and anything else sends 0.
    int prepared = member->isPrepare == 0;
    // Taking readiness back asks for no fight, so an empty subscription stands in.
    auto asking = prepared ? match->AskForFight() : Subscription();
    auto result = co_await Game::Command<PostPrepareCommand>(token)->Execute(match->MatchId(), prepared);
    if (!result.IsSuccess()) co_return ShowRefusal(result.AsFailure());
    match->SetTeamMemberPrepare(prepared);
}

Task<> SelectGameModeMediator::Kick(int64_t userId) {
    auto match = Game::Model<MatchModel>();
    if (!co_await Confirm({.TitleText = Game::Text(LanguageKey::RemovePartner)}, EnumPopupOptionType::Right)) co_return;
    auto result = co_await Game::Command<DeleteMatchCommand>(_room.Token())
                      ->Execute(match->MatchId(), EDeleteMatchReason::kickout, userId);
    if (!result.IsSuccess()) co_return ShowRefusal(result.AsFailure());
    // The partner leaves the model before the news, so that a redraw finds the seat empty.
    match->RemoveMatchUserData(userId);
    Game::Model<SeatModel>()->OnRoomNews();
}

// The server may have given the search up, and its message is lost. Asked again, it goes on or begins anew.
Task<> SelectGameModeMediator::KeepSearching() {
    // A stop is already being sent, and asking to go on would work against it.
    if (_isProcessBack) co_return;
    auto room = _room.Token();
    auto result = co_await Game::Command<KeepSearchingCommand>(room)->Execute(Game::Model<MatchModel>()->MatchId());
    // Silence is no refusal: the search stays on show.
    bool isRefused = !result.IsSuccess() && !result.IsUnanswered();
    if (isRefused) ShowRefusal(result.AsFailure());
    // A stop that the player has asked for meanwhile may have come first.
    bool isStopped = _isProcessBack || Status() != EStatus::Match;
    // This request may have started the search again after the stop, so the stop is sent once
    // more. Nothing is sent for a room that has ended.
    if (!room.IsCancelled() && (isRefused || isStopped)) co_await BackToTeamUp();
}

// Until the server has answered it may still search, or have found somebody. After a long silence the room is left.
Task<> SelectGameModeMediator::BackToTeamUp() {
    constexpr double Pause = 1;
    constexpr int LongestWait = 15;
    auto token = _room.Token();
    auto match = Game::Model<MatchModel>();
    // Asked again after each wait below, because a partner may be found while the stop is on its
    // way.
    if (match->IsMatched()) co_return;
    auto goingBack = RaiseFlag(_isProcessBack);
    auto stop = [=] {
        return Game::Command<PostStopMatchCommand>(token)->Execute(match->MatchId(), match->MatchData().levelId);
    };
    bool isTooLong = false;
    // Only sets the flag. The loop looks at it between tries, so a request under way is still
    // heard out.
    auto limit = Patience(LongestWait, [&] { isTooLong = true; });
    auto result = co_await stop();
    // Repeats only while there is no answer; a success or a refusal ends the loop, and so does a
    // partner found meanwhile.
    for (; result.IsUnanswered() && !match->IsMatched(); result = co_await stop()) {
        if (isTooLong || !MatchPanel::IsConnected()) co_return View()->MatchPanel->OnConnectionLost();
        co_await Wait::RealSeconds(Pause, token);
    }
    if (match->IsMatched()) co_return;
    // The stop came too late and the fight has begun, so the player is taken on to it.
    if (!result.IsSuccess() && result.ErrorCode() == HttpErrorCode::GameIsStart)
        co_return Forget(View()->MatchPanel->ShowMatchSuccessPanel());
    if (!result.IsSuccess()) co_return ShowRefusal(result.AsFailure());
    // After an unanswered start no search may have been shown yet, and then there is nothing to
    // report.
    if (Status() == EStatus::Match) Game::Toast(LanguageKey::SearchStopped);
    Game::Model<SeatModel>()->SetSearching(false);
}

Task<> SelectGameModeMediator::BackToSelectLevel(bool isPopupMsgBox) {
    auto match = Game::Model<MatchModel>();
    auto* member = match->GetMatchUserData(EMatchSeat::Member);
    // Leaving is confirmed only when it would break up a team whose partner has joined. The flag
    // falls at the end of this block, before the room is left.
    if (isPopupMsgBox && member && member->joinStatus == 1) {
        auto goingBack = RaiseFlag(_isProcessBack);
        auto question = PopupOptionsData::TwoButtons(
            Game::Text(match->IsOwnerHost() ? LanguageKey::BreakUpTeam : LanguageKey::LeaveTeam), "",
            Game::Text(LanguageKey::Confirm), Game::Text(LanguageKey::Cancel));
        // Yes is on the left here, unlike in StartMatch and Kick.
        if (!co_await Confirm(question, EnumPopupOptionType::Left)) co_return;
    }
    // Has to be read before LeaveRoom, while the model still describes this room.
    bool cameFromSaves = match->IsLoadSave() && match->IsOwnerHost();
    LeaveRoom();
    if (!cameFromSaves) co_return;
    // The screen's token, since the room's ends with the room just left.
    auto token = Token();
    ViewHelper::LoadSubView<MainSceneViewMediator, LoadGameMediator>()->ReLoadSavedData(true);
    // The saves are seen when their list has been laid out.
    co_await Wait::Frames(2, token);
    // Closes this screen last, so that the list of saves is already there behind it.
    ZorvLobbyController::ExecuteSelectGameModeViewCommand(false);
}

} // namespace Zorvik
