/*
 * Puts the fight's views on the screen, takes them off again, and sets them to what the model
 * holds. ShowAllViews has to come before the syncs, which use the table, the seats and the
 * challenge without asking whether they are there. SyncGameView and SyncChallengeView begin with
 * the same base step and then show one side and hide the other, so either may follow the other.
 * Music and midi recognition are switched along with the views.
 */
#include "GameLauncher/Command/CommonGameCommand/MemoryCommands.h"
#include "GameLauncher/Command/TRTCCommand/MidiScore/MidiScoreCommands.h"
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/TableShowCommands.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikFightDefine.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/PreloadFightViews.h"
#include "Zorvik/Scripts/GameContext/Command/GameAudioCommand/GameAudioCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/Scene/SceneMediators.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/BroadcastMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/EnvironmentView/EnvironmentMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FightNewGuideView/FightNewGuideMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FunctionView/FunctionMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/GameChallengeMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskModel.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameTopView/GameTopMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/WaitReviveView/WaitReviveMediator.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

namespace {

// A view that is already loaded is left as it is, so ShowAllViews may be called again to add what
// is missing. isVisible counts for a newly loaded view and does not change one that is there.
template <class T> void LoadFightView(bool isVisible) {
    if (!ViewHelper::GetMediator<T>())
        ViewHelper::LoadSubView<FightSceneViewMediator, T>({.defaultVisible = isVisible});
}

// The pack expands to one handle for each type, in the order of the template arguments.
template <class... T> std::vector<AssetHandle> LoadLayoutsOf() { return {ViewHelper::GetAssetHandle(typeid(T))...}; }

} // namespace

Subscription PreloadFightViews() {
    auto layouts =
        LoadLayoutsOf<GameMediator, GameChallengeMediator, GameTopMediator, CardDetailsMediator, BroadcastMediator>();
    // The closure holds its own copies of the handles and gives each back when the subscription
    // ends. Whoever wants the layouts to stay loaded has to keep the subscription.
    return Subscription([layouts] {
        for (auto& layout : layouts) layout.Release();
    });
}

namespace FightScreens {

void ShowAllViews() {
    LoadFightView<GameMediator>(true);
    // Challenge, card details and mask are loaded hidden, so that later code can show them without
    // loading. SyncGameView, for one, calls Challenge()->Show(false) unchecked.
    LoadFightView<GameChallengeMediator>(false);
    LoadFightView<GameTopMediator>(true);
    LoadFightView<CardDetailsMediator>(false);
    LoadFightView<BroadcastMediator>(true);
    if (!Game::Command<IsLowMemoryEnvironmentCommand>()->Execute()) LoadFightView<EnvironmentMediator>(true);
    LoadFightView<GameMaskMediator>(false);
}

void CloseAllViews() {
    // The guide is removed here although ShowAllViews does not load it. It may have been opened
    // during the fight.
    ViewHelper::Remove<FightNewGuideMediator>();
    ViewHelper::Remove<EnvironmentMediator>();
    ViewHelper::Remove<BroadcastMediator>();
    ViewHelper::Remove<CardDetailsMediator>();
    ViewHelper::Remove<GameChallengeMediator>();
    ViewHelper::Remove<GameTopMediator>();
    ViewHelper::Remove<GameMediator>();
    ViewHelper::Remove<GameMaskMediator>();
}

void CloseAllDialog() {
    Details()->Close();
    ViewHelper::Remove<WaitReviveMediator>();
    Fight::Model<GameMaskModel>()->Clear();
}

namespace {

// What table and challenge share.
void SyncGameBaseShow(CancellationToken token) {
    // Dialogs and masks go first, for they belong to the state that is being replaced. InitData
    // comes before RefreshView, so the view is drawn from fresh data.
    CloseAllDialog();
    ZorvikFightModel::Ins()->ResetPropUseState();
    auto game = Game();
    game->InitData();
    game->RefreshView(token);
    Table()->StopAllCardGlowAnimate();
    Table()->SetInteractable(true);
    Seats()->SetInteractable();
    ShowMoon();
    // The rank show runs on by itself. The sync does not wait for it, and a caller must not take
    // it for finished.
    Forget(game->TryUpdateRankShow());
}

} // namespace

// No coroutine: everything up to the last command happens inside the call, so the views have
// changed places before the caller awaits the task. The task stands for that last command alone.
Task<> SyncGameView(CancellationToken token) {
    SyncGameBaseShow(token);
    Game::Command<StopMidiRecognitionCommand>()->Execute();
    Challenge()->Show(false);
    Table()->Show(true, true);
    Game::Command<ResumeBgmCommand>()->Execute();

    auto model = ZorvikFightModel::Ins();
    auto turn = model->GetEventInfo<IM_PreparePlayCardEvent>(IMEventType::preparePlayCard);
    auto pick = model->GetEventInfo<IM_PickCardStartEvent>(IMEventType::pickCardStart);
    // A turn outweighs a pick. With both events in the model the table and seats are shown for the
    // turn, and the selection opens when there is a pick without a turn.
    if (pick && !turn) {
        Seats()->Show(false, false);
        Pick()->Show(true, true);
        return Fight::Command<PickCardStartShowCommand>(token)->Execute(pick, false);
    }
    Pick()->Show(false, false);
    Seats()->Show(true, true);
    // With neither event there is nothing to wait for. Table and seats are shown, and the task is
    // finished already.
    return turn ? Fight::Command<PreparePlayCardShowCommand>(token)->Execute(turn, false, true) : CompletedTask();
}

void SyncChallengeView(CancellationToken token, bool isCloseAllView) {
    SyncGameBaseShow(token);
    // Recognition goes on unless all views are to be closed, so a sync with false does not break
    // off a take that is being sung.
    if (isCloseAllView) Game::Command<StopMidiRecognitionCommand>()->Execute();
    Table()->Show(false, false);
    Pick()->Show(false, false);
    Seats()->Show(false, false);
    // Shown after table, selection and seats are hidden, and before RefreshView and the
    // challenge's own seats, which work on the view that is now visible.
    Challenge()->Show(true, {.interactable = true, .isResetShow = true, .isCloseAllView = isCloseAllView});
    Challenge()->RefreshView(token);
    ChallengeSeats()->SetInteractable();
    Game::Command<PauseBgmCommand>()->Execute();
}

void RefreshPlayerState() {
    bool isChallenge = ZorvikFightModel::Ins()->FightProcess == ZorvikProcess::Challenge;
    // Challenge and table have seats of their own. The check covers the time when the screen is
    // not loaded and the seats are empty.
    if (auto seats = isChallenge ? ChallengeSeats() : Seats()) seats->RefreshPlayerState();
}

} // namespace FightScreens

} // namespace Zorvik
