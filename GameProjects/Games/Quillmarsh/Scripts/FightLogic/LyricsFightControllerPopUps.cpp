/*
 * Opens and closes the pop-ups that lie over the level screen, and answers whether the level may
 * run beneath them. Focus and background changes, subscribed to in Start, lead to PauseWhileAway,
 * which goes through CanPause before the pause pop-up is loaded. CanPlay is the other half: the
 * manager asks it whenever its state is read, so a pop-up stops the clock by being there and not
 * by a call. The pop-ups are sub-views of the level screen, which therefore has to exist before
 * one is opened.
 */
#include "GameLauncher/Common/BasePanel/Seen.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/ApplicationFocusModel.h"
#include "Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/GameExitPopupView/GameExitPopupMediator.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/PassLevelPopupView/PassLevelPopupMediator.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/PausePopupView/PausePopupMediator.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/TimeOverPopupView/TimeOverPopupMediator.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "Quillmarsh/Scripts/GameContext/QuillmarshContext.h"
#include "Quillmarsh/Scripts/Views/HomeView/HomeMediator.h"
#include "Quillmarsh/Scripts/Views/PurchasePropView/PurchasePropMediator.h"
#include "framework/view/ViewHelper.h"

namespace Quillmarsh {

using LyricsViewDefines::GameState;

namespace {

// Does nothing when no such pop-up is open. The closing is not waited for, so the pop-up may still
// be on screen when this returns.
template <class PopUp> void Close() {
    if (auto popUp = ViewHelper::GetMediator<PopUp>()) Forget(popUp->Close());
}

template <class PopUp> Held<PopUp> OpenOverLevel() {
    return ViewHelper::LoadSubView<PopUp>(LyricsFightController::LevelScreen());
}

// For a pop-up whose own bars take the top bar's place.
template <class PopUp> Held<PopUp> OpenOverTopBar() {
    auto popUp = OpenOverLevel<PopUp>();
    // The bar's return hangs on the pop-up's own token, so no way of closing the pop-up has to
    // bring it back.
    Forget(LyricsFightController::LevelScreen()->View()->TopPanel->HideUntil(popUp->Token()));
    return popUp;
}

} // namespace

bool LyricsFightController::CanPlay() const {
    // A prop that plays holds the clock, and so does a prop's tutorial. IsGuide alone is not
    // enough to tell them apart from the first level's, hence the look at isInfinite.
    auto game = LyricsFightManager::Instance();
    // The first level's tutorial is played, and has no clock.
    bool isHeld = game->IsToolPlaying || (game->IsGuide && !game->GameTimeData.isInfinite);
    return !isHeld && Game::IsInFront() && IsSeen(LevelScreen());
}

// A phone stops the frames as the app leaves, so the player may be back before the next Update. That one is for play
// that begins or resumes while the app is away.
void LyricsFightController::Start() {
    // The new value is ignored, because PauseWhileAway asks Game::IsInFront itself. One handler
    // can so serve both sources, whichever way they flip.
    auto pause = [this](bool) { PauseWhileAway(); };
    Keep(Launcher::Model<ApplicationFocusModel>()->IsFocus().SubscribeChanges(pause));
    Keep(Game::Context().As<QuillmarshContext>()->IsIOSBackground.SubscribeChanges(pause));
}

void LyricsFightController::PauseWhileAway() {
    if (Game::IsInFront() || !LevelScreen()) return;
    // A pop-up that is already open is left alone, so that the pause does not stack on the
    // purchase or the time-over pop-up.
    if (LevelScreen()->SubViewsCount() == 0) OpenGamePausePopupView(true);
}

bool LyricsFightController::CanPause() const {
    auto screen = LevelScreen();
    if (!screen || !screen->Visible()) return false;
    auto game = LyricsFightManager::Instance();
    // Before play begins and after it has ended there is nothing to pause. A pause asked for in
    // Init is dropped here, not kept for later.
    if (game->GameState() == GameState::Init || game->GameState() == GameState::Over) return false;
    if (game->GameTimeData.isInfinite) return false;
    auto home = ViewHelper::GetMediator<HomeMediator>();
    // The level screen may exist while the home lies over it. With the screen at index 1 and the
    // home at 2 the pause is refused; at 3 and 2 it is allowed.
    return !home || screen->ViewObject()->SiblingIndex() >= home->ViewObject()->SiblingIndex();
}

void LyricsFightController::OpenGamePausePopupView(bool isShow) {
    // Closing is not subject to CanPause, so an open pause can be taken away in whatever state the
    // level is.
    if (!isShow) return Close<PausePopupMediator>();
    if (CanPause()) OpenOverLevel<PausePopupMediator>();
}

void LyricsFightController::OpenGameExitPopupView(bool isShow) {
    if (!isShow) return Close<GameExitPopupMediator>();
    // The pause gives way to the question about leaving, so the two do not lie on top of each
    // other. Without an open pause this does nothing.
    Close<PausePopupMediator>();
    OpenOverLevel<GameExitPopupMediator>();
}

void LyricsFightController::OpenPurchasePropView(bool isShow, ItemTypeEnum propType) {
    if (!isShow) return Close<PurchasePropMediator>();
    OpenOverTopBar<PurchasePropMediator>()->SetData(ItemDataHelper::Ins()->GetItemData(propType).value());
}

void LyricsFightController::OpenPassLevelPopupView(const PassLevelPopupData& data) {
    OpenOverTopBar<PassLevelPopupMediator>()->SetData(data);
}

void LyricsFightController::OpenTimeOverPopupView() { OpenOverTopBar<TimeOverPopupMediator>(); }

} // namespace Quillmarsh
