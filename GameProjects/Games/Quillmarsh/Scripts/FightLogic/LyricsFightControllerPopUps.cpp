#include "GameProjects/Games/Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/GameView/SubView/GameExitPopupView/GameExitPopupMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/GameView/SubView/PassLevelPopupView/PassLevelPopupMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/GameView/SubView/PausePopupView/PausePopupMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/GameView/SubView/TimeOverPopupView/TimeOverPopupMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/Prop/ProUsingHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/HomeView/HomeMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PurchaseAcornView/PurchaseAcornMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PurchasePropView/PurchasePropMediator.h"
#include "framework/view/ViewHelper.h"

namespace Quillmarsh {

using LyricsViewDefines::GameState;

namespace {

template <class... PopUp> bool IsAnyOpen() { return (ViewHelper::GetMediator<PopUp>() || ...); }

template <class PopUp> Held<PopUp> OpenOverLevel() {
    return ViewHelper::LoadSubView<PopUp>(LyricsFightController::LevelScreen(), false);
}

// For a pop-up whose own bars take the top bar's place.
template <class PopUp> Held<PopUp> OpenOverTopBar() {
    auto popUp = OpenOverLevel<PopUp>();
    Forget(LyricsFightController::LevelScreen()->View()->TopPanel->HideUntil(popUp->Token()));
    return popUp;
}

} // namespace

void LyricsFightController::ExecuteGamePausedCommand(bool isPaused) {
    auto game = LyricsFightManager::Instance();
    bool isHeld = game->IsGuide || game->IsToolPlaying ||
                  IsAnyOpen<PurchasePropMediator, PurchaseAcornMediator, GameExitPopupMediator, PausePopupMediator>();
    if (isPaused || !isHeld) game->SetPausedState(isPaused);
}

template <class PopUp> Task<> LyricsFightController::CloseAndResume(CancellationToken token) {
    if (auto popUp = ViewHelper::GetMediator<PopUp>()) co_await popUp->Close();
    if (!token.IsCancelled()) ExecuteGamePausedCommand(false);
}

bool LyricsFightController::CanPause() const {
    auto screen = LevelScreen();
    if (!screen || !screen->Visible()) return false;
    auto game = LyricsFightManager::Instance();
    if (game->GameState() == GameState::Init || game->GameState() == GameState::Over) return false;
    if (auto row = game->LevelRow(); row && row->IsGuide()) return false;
    auto home = ViewHelper::GetMediator<HomeMediator>();
    return !home || screen->ViewObject()->SiblingIndex() >= home->ViewObject()->SiblingIndex();
}

void LyricsFightController::OpenGamePausePopupView(bool isShow) {
    if (!isShow) return Forget(CloseAndResume<PausePopupMediator>(LevelToken()));
    if (!CanPause()) return;
    OpenOverLevel<PausePopupMediator>();
    ExecuteGamePausedCommand(true);
}

void LyricsFightController::OpenGameExitPopupView(bool isShow) {
    if (!isShow) return Forget(CloseAndResume<GameExitPopupMediator>(LevelToken()));
    if (auto pause = ViewHelper::GetMediator<PausePopupMediator>()) Forget(pause->Close());
    OpenOverLevel<GameExitPopupMediator>();
    ExecuteGamePausedCommand(true);
}

void LyricsFightController::OpenPurchasePropView(bool isShow, ItemTypeEnum propType) {
    if (!isShow) return Forget(CloseAndResume<PurchasePropMediator>(LevelToken()));
    OpenOverTopBar<PurchasePropMediator>()->SetData(ItemDataHelper::Ins()->GetItemData(propType).value());
    ExecuteGamePausedCommand(true);
}

void LyricsFightController::OpenPassLevelPopupView(const PassLevelPopupData& data) {
    OpenOverTopBar<PassLevelPopupMediator>()->SetData(data);
}

void LyricsFightController::OpenTimeOverPopupView() {
    OpenGamePausePopupView(false);
    OpenGameExitPopupView(false);
    ProUsingHelper::Ins()->prop_mark->Stop();
    OpenOverTopBar<TimeOverPopupMediator>();
}

} // namespace Quillmarsh
