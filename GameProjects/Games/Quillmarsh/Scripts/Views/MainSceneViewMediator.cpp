/*
 * Brings up the first screen and ends the start-up. OnLoaded sets OpenFirstScreen going, which
 * loads the home, preloads the level's screen and lets CheckLevelGuide start a level if the guide
 * is due. Only after that does it end the loading step and report that the game has started.
 */
#include "Quillmarsh/Scripts/Views/MainSceneViewMediator.h"
#include "GameLauncher/Command/CommonGameCommand/ChangeStateCommand.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/TopView/TopView.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/EventTrack/EventBlackboard.h"
#include "Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/GameContext/Model/InitLoadingModel.h"
#include "Quillmarsh/Scripts/Views/HomeView/HomeMediator.h"
#include "engine/tasks/Wait.h"

namespace Quillmarsh {

namespace {

// Due as long as Guide is below 2, whatever the current level is, or when that level is itself one
// of the guide's. A level without a config does not count as one, so with Guide at 2 it gives
// false.
bool IsLevelGuideDue() {
    auto data = GameDataHander::Ins();
    auto& current = data->CurEnterLevel();
    auto level = LevelConfigHelper::Ins()->GetLevelConfigle(current.styleType, current.LevelId);
    return data->GameData().Guide < 2 || (level && level->IsGuide());
}

// With a bridge, a state command reports the start; without one, the view that simulates the start
// is closed instead.
void ReportGameStarted() {
    if (Launcher::Model<GameConfigModel>()->IsBridge())
        Game::Command<ChangeStateCommand>()->Execute(EOstrelState::StartGame, "Quillmarsh");
    else
        TopView::Instance()->CloseView("SimulateStartGameView", false);
}

} // namespace

void MainSceneViewMediator::OnLoaded() {
    SceneRootMediator::OnLoaded();
    Forget(OpenFirstScreen(Token()));
}

Task<> MainSceneViewMediator::OpenFirstScreen(CancellationToken token) {
    // A frame each: together, the home, the level's screen and the guide would take longer than a frame may.
    auto home = ViewHelper::LoadSubView<HomeMediator>(Self());
    co_await Wait::NextFrame(token);
    // Takes the home that the first step has loaded, so it cannot move ahead of it.
    LyricsFightController::Instance()->PreloadLyricsViewPrefab(home);
    co_await Wait::NextFrame(token);
    // Returns without waiting when no guide is due. Otherwise the loading step stays open until
    // the guide's level has begun.
    co_await CheckLevelGuide(token);
    InitLoadingModel::Ins()->EndStep();
    ReportGameStarted();
}

Task<> MainSceneViewMediator::CheckLevelGuide(CancellationToken token) {
    if (!IsLevelGuideDue()) co_return;
    EventBlackboard::Ins()->SetEnterPostcard(0);
    EventBlackboard::Ins()->GenerateGameID();
    // Logged here as well, since this start goes past the pop-up whose start key leads to the same
    // event.
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::ClickStart);
    auto level = LyricsFightController::Instance();
    level->InitController();
    // InitController returns before the level has begun, so the wait asks for HasLevelBegun until
    // it is true or the token is cancelled.
    co_await Wait::Until([level] { return level->HasLevelBegun(); }, token);
}

} // namespace Quillmarsh
