/*
 * Loads and removes the fight's screens, and puts them in the state that a snapshot describes.
 * SyncGameView shows the table, and SyncChallengeView the challenge; both start with
 * SyncGameBaseShow, which clears leftovers and redraws the common parts. They then set the
 * visibility of the screens that the other may have left shown or hidden, so either can follow the
 * other. The screens read the fight model, which therefore has to be up to date before a sync.
 */
#include "GameLauncher/Command/CommonGameCommand/MemoryCommands.h"
#include "GameLauncher/Command/TRTCCommand/MidiScore/MidiScoreCommands.h"
#include "Zorvik/Scripts/FightContext/Command/FightShowCommand/TableShowCommands.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikFightDefine.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/PreloadFightViews.h"
#include "Zorvik/Scripts/GameContext/Command/GameAudioCommand/GameAudioCommands.h"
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

// A view that exists is left as it is, so isVisible matters just for the first load and
// ShowAllViews may be repeated.
template <class T> void LoadFightView(bool isVisible) {
    if (!ViewHelper::GetMediator<T>())
        ViewHelper::LoadSubView<FightSceneViewMediator, T>({.defaultVisible = isVisible});
}

// Expands to one handle for each type in the list, in the same order.
template <class... T> std::vector<AssetHandle> LoadLayoutsOf() { return {ViewHelper::GetAssetHandle(typeid(T))...}; }

} // namespace

Subscription PreloadFightViews() {
    auto layouts =
        LoadLayoutsOf<GameMediator, GameChallengeMediator, GameTopMediator, CardDetailsMediator, BroadcastMediator>();
    // The handles are copied into the subscription and released when it ends, so the caller must
    // keep it for as long as the layouts should stay loaded.
    return Subscription([layouts] {
        for (auto& layout : layouts) layout.Release();
    });
}

void FightManager::ShowAllViews() {
    // Views loaded as hidden wait until something shows them; the challenge, for one, is shown by
    // SyncChallengeView.
    LoadFightView<GameMediator>(true);
    LoadFightView<GameChallengeMediator>(false);
    LoadFightView<GameTopMediator>(true);
    LoadFightView<CardDetailsMediator>(false);
    LoadFightView<BroadcastMediator>(true);
    // The scenery is left out when memory is short, so other code must not count on this view.
    if (!_game->GetCommand<IsLowMemoryEnvironmentCommand>()->Execute()) LoadFightView<EnvironmentMediator>(true);
    LoadFightView<GameMaskMediator>(false);
}

void FightManager::CloseAllViews() {
    // ShowAllViews does not load the guide, but it has to go with the fight too.
    ViewHelper::Remove<FightNewGuideMediator>();
    ViewHelper::Remove<EnvironmentMediator>();
    ViewHelper::Remove<BroadcastMediator>();
    ViewHelper::Remove<CardDetailsMediator>();
    ViewHelper::Remove<GameChallengeMediator>();
    ViewHelper::Remove<GameTopMediator>();
    ViewHelper::Remove<GameMediator>();
    ViewHelper::Remove<GameMaskMediator>();
}

// Needs a running fight with its screens loaded, as neither the details nor the mask model is
// checked for null.
void FightManager::CloseAllDialog() {
    FightScreens::Details()->Close();
    ViewHelper::Remove<WaitReviveMediator>();
    // Drops the masks of whatever tag. The show that should have lowered one may have been broken
    // off, and its mask would block the screen for good.
    Fight::Model<GameMaskModel>()->Clear();
}

void FightManager::SyncGameBaseShow(CancellationToken token) {
    // Comes before the redraw, so that popups and masks of the broken-off frames do not lie over
    // the new state.
    CloseAllDialog();
    ZorvikFightModel::Ins()->ResetPropUseState();
    auto game = FightScreens::Game();
    // The data is set before RefreshView draws from it.
    game->InitData();
    game->RefreshView(token);
    FightScreens::Table()->StopAllCardGlowAnimate();
    // A frame that was cut short may have left the table and seats locked, so input is opened
    // again here.
    FightScreens::Table()->SetInteractable(true);
    FightScreens::Seats()->SetInteractable();
    FightScreens::ShowMoon();
    // Not awaited: the rank may arrive later without holding up the sync.
    Forget(game->TryUpdateRankShow());
}

// This is no coroutine. The screens are switched before it returns, and the returned task covers
// just the show of the turn or pick, so a caller that drops the task still gets the right screens.
Task<> FightManager::SyncGameView(CancellationToken token) {
    SyncGameBaseShow(token);
    // A challenge may have been running before the snapshot, and the table does not listen to
    // singing.
    _game->GetCommand<StopMidiRecognitionCommand>()->Execute();
    FightScreens::Challenge()->Show(false);
    FightScreens::Table()->Show(true, true);
    _game->GetCommand<ResumeBgmCommand>()->Execute();

    auto model = ZorvikFightModel::Ins();
    auto turn = model->GetEventInfo<IM_PreparePlayCardEvent>(IMEventType::preparePlayCard);
    auto pick = model->GetEventInfo<IM_PickCardStartEvent>(IMEventType::pickCardStart);
    // A turn outranks a pick: with both events there, the cards have been picked and play has
    // begun. With a pick alone the seats give way to the pick screen, and with neither there is no
    // show to wait for.
    if (pick && !turn) {
        FightScreens::Seats()->Show(false, false);
        FightScreens::Pick()->Show(true, true);
        return Fight::Command<PickCardStartShowCommand>(token)->Execute(pick, false);
    }
    FightScreens::Pick()->Show(false, false);
    FightScreens::Seats()->Show(true, true);
    return turn ? Fight::Command<PreparePlayCardShowCommand>(token)->Execute(turn, false, true) : CompletedTask();
}

// With isCloseAllView false the score recognition is left running, and the challenge screen is
// told the same, so the two stay in step.
void FightManager::SyncChallengeView(CancellationToken token, bool isCloseAllView) {
    SyncGameBaseShow(token);
    if (isCloseAllView) _game->GetCommand<StopMidiRecognitionCommand>()->Execute();
    // The table, pick and seats are hidden because the challenge has seats of its own.
    FightScreens::Table()->Show(false, false);
    FightScreens::Pick()->Show(false, false);
    FightScreens::Seats()->Show(false, false);
    FightScreens::Challenge()->Show(true,
                                    {.interactable = true, .isResetShow = true, .isCloseAllView = isCloseAllView});
    FightScreens::Challenge()->RefreshView(token);
    FightScreens::ChallengeSeats()->SetInteractable();
    // The counterpart of the resume in SyncGameView: the music stops so as not to sound over the
    // singing.
    _game->GetCommand<PauseBgmCommand>()->Execute();
}

void FightManager::RefreshPlayerState() {
    // Table and challenge have separate seats, so the process decides which to redraw. Seats that
    // are not loaded are skipped, which lets a member change arrive before the screens exist.
    bool isChallenge = ZorvikFightModel::Ins()->FightProcess == ZorvikProcess::Challenge;
    if (auto seats = isChallenge ? FightScreens::ChallengeSeats() : FightScreens::Seats()) seats->RefreshPlayerState();
}

} // namespace Zorvik
