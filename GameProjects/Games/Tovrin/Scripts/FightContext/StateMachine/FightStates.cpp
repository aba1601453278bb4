/*
 * Builds the battle's state machine and does each state's work on entry. The early states lead
 * from the matching screen through the pick and the intro to the board; the round states mostly
 * pass their news to the view model; the last ones clear the screens away. Work that takes time
 * runs as a forgotten task on the battle's cancellation token, so entering a state does not wait
 * for it, and the game over can stop it.
 */
#include "Tovrin/Scripts/FightContext/StateMachine/FightStates.h"
#include "Tovrin/Scripts/FightContext/Command/GameOverProgressCommand.h"
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "Tovrin/Scripts/GameBridge/BridgeCommands.h"
#include "Tovrin/Scripts/GameContext/Command/ViewCommands.h"
#include "Tovrin/Scripts/GameContext/Config/ConfigTableModel.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Match/MatchModel.h"
#include "Tovrin/Scripts/Views/Common/OptionView/OptionMediator.h"
#include "Tovrin/Scripts/Views/InGame/PKView/PKMediator.h"
#include "Tovrin/Scripts/Views/MatchView/MatchMediator.h"
#include "Tovrin/Scripts/Views/SelectCharacterView/SelectCharacterMediator.h"
#include "engine/tasks/Wait.h"
#include "framework/view/ViewHelper.h"

namespace Tovrin {

namespace {

template <class... States> Held<Orbel::Kit::StateMachine::StateMachine> MachineOf() {
    // The states are added in the order of the list, and each is handed the machine it belongs to.
    auto machine = std::make_shared<Orbel::Kit::StateMachine::StateMachine>();
    (machine->AddState(std::make_shared<States>(machine)), ...);
    return machine;
}

void SilencePickScreen() {
    if (auto pick = ViewHelper::GetMediator<SelectCharacterMediator>()) pick->StopAllSound();
}

void CloseDialogs() {
    for (auto priority : {EMessageBoxPriority::Normal, EMessageBoxPriority::Warning})
        Game::Command<RemoveTargetPriorityMessageBoxCommand>()->Execute(priority);
    ViewHelper::Remove<OptionMediator>();
}

} // namespace

Held<Orbel::Kit::StateMachine::StateMachine> MakeFightStateMachine() {
    return MachineOf<FightSelectSpriteProgress, FightShowElfBattlesProgress, FightStartProgress,
                     FightReportRoundsProgress, FightAnswerQuestionsProgress, FightCommitAnswerWaitFinishProgress,
                     FightPublicAnswerProgress, FightGameOverProgress, FightSyncGameProgress, FightDisposeProgress>();
}

void FightSelectSpriteProgress::OnEnter(const StateParams&) {
    Forget(OpenScreens(FightManager::Instance()->CancellationToken()));
}

Task<> FightSelectSpriteProgress::OpenScreens(CancellationToken token) {
    float secondsLeft = Game::Model<MatchModel>()->ConformLeftSecond();
    // Waits a second at most: 3 seconds left give 1, 0.4 give 0.4, and none left open the screens
    // at once.
    if (secondsLeft > 0) co_await Wait::Seconds(std::min(secondsLeft, 1.0f), token);
    auto controller = FightController::Instance();
    controller->OpenSelectSpriteCommand();
    controller->OpenFightViewCommand(false);
    controller->OpenShowElfBattlesCommand(false);
    // Goes last, when its successors have been asked for, so that the user is not left without a
    // screen.
    ViewHelper::Remove<MatchMediator>();
}

void FightShowElfBattlesProgress::OnEnter(const StateParams&) {
    Forget(PlayShowAnimate(FightManager::Instance()->CancellationToken()));
}

Task<> FightShowElfBattlesProgress::PlayShowAnimate(CancellationToken token) {
    constexpr double PauseSeconds = 1, FaceOffSeconds = 1.55;
    co_await Wait::Seconds(PauseSeconds, token);
    auto controller = FightController::Instance();
    // When the pick's message was lost, the board must still get below the intro.
    controller->OpenFightViewCommand(false);
    auto versus = controller->OpenShowElfBattlesCommand(true);
    // Without an intro screen or a second player there is no face-off, but the board below still
    // opens and the pick still closes.
    if (auto players = FightManager::RoomInfoModel()->UserInfos(); versus && players.size() >= 2) {
        auto &owner = players[0], &enemy = players[1];
        // The user takes the first side. When the list has the rival first, the two are swapped.
        if (owner.UserId() != Game::UserId()) std::swap(owner, enemy);
        auto& sprites = FightManager::ConfigTable()->ElfSpriteTables();
        // The pick screen stays open until the intro is over, so its sounds have to be stopped by
        // themselves.
        SilencePickScreen();
        // A true result ends the task here, with the board not yet brought up and the pick screen
        // not closed.
        if (co_await versus->Show(owner.member.user, sprites.ValueOr(owner.spriteId), enemy.member.user,
                                  sprites.ValueOr(enemy.spriteId), token))
            co_return;
        co_await Wait::Seconds(FaceOffSeconds, token);
    }
    // The board is up before the pick closes and the intro fades, so that the fade uncovers it.
    controller->OpenFightViewCommand(true);
    FightManager::ViewModel()->OnShowElfBattlesProgress();
    controller->CloseSelectSpriteCommand();
    if (versus) Forget(versus->ShowFadeOutAnimate(token));
}

void FightStartProgress::OnEnter(const StateParams&) {
    FightController::Instance()->OpenFightViewCommand(true);
    ViewHelper::Remove<MatchMediator>();
}

void FightReportRoundsProgress::OnEnter(const StateParams& param) {
    auto controller = FightController::Instance();
    // The round may come while the pick or the intro is still open, so both are closed before the
    // board is told of it.
    controller->CloseSelectSpriteCommand();
    controller->CloseShowElfBattlesCommand();
    controller->OpenFightViewCommand(true);
    ViewHelper::Remove<MatchMediator>();
    // The parameter must hold exactly this vector; with another type the cast throws
    // std::bad_any_cast.
    FightManager::ViewModel()->OnReportRoundsState(std::any_cast<const std::vector<EventResponse>&>(param.at(0)));
}

void FightAnswerQuestionsProgress::OnEnter(const StateParams&) { FightManager::ViewModel()->OnAnswerQuestionsState(); }

void FightCommitAnswerWaitFinishProgress::OnEnter(const StateParams&) {
    FightManager::ViewModel()->OnCommitAnswerWaitFinishState();
}

void FightPublicAnswerProgress::OnEnter(const StateParams& param) {
    // The answering time is over, so its countdown must not run on into the reveal.
    FightController::Instance()->ExecuteStopCountDownTimer();
    FightManager::ViewModel()->OnPublicAnswerState(std::any_cast<bool>(param.at(0)));
}

void FightGameOverProgress::OnEnter(const StateParams&) {
    auto controller = FightController::Instance();
    // Comes first: a pick or intro task still waiting would otherwise open its screens again after
    // they are closed below.
    controller->FightManager()->ExecuteCancellationToken();
    controller->ExecuteStopCountDownTimer();
    controller->TrtcControl()->SetTRTCOpen(false);
    controller->TrtcControl()->StopPlayTRTCAudio();
    controller->TrtcControl()->SetAnswerQuestionsAdjustVolume(false);
    controller->CloseSpriteDetailsViewCommand();
    CloseDialogs();
    Game::Command<CloseAllPanelCommand>()->Execute();
    SilencePickScreen();
    controller->CloseSelectSpriteCommand();
    controller->CloseShowElfBattlesCommand();
    ViewHelper::Remove<MatchMediator>();
}

void FightDisposeProgress::OnEnter(const StateParams&) {
    auto controller = FightController::Instance();
    controller->ExecuteStopCountDownTimer();
    CloseDialogs();
    GameOverProgressCommand::RemoveScreens();
    controller->CloseShowElfBattlesCommand();
    controller->CloseFightViewCommand();
    controller->CloseSelectSpriteCommand();
    // Home opens only when no match is under way, or it would get in the way of the matching.
    if (!Game::Model<MatchModel>()->IsMatchProcess()) Game::Command<OpenHomeCommand>()->Execute();
}

} // namespace Tovrin
