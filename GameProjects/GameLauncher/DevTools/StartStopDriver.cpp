/*
 * Pushes start and close messages into the launcher's GameManagerModel, the same entry that the
 * host's own requests reach. The paired operations push both messages within one call, with no
 * frame between them, so the second is pushed before the launcher has had a frame to act on the
 * first.
 */
#include "GameLauncher/DevTools/StartStopDriver.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameManagerModel.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "engine/core/EngineLog.h"
#include "engine/ui/controls/Button.h"

namespace GameLauncher::Test {
namespace {
void Launch(const std::string& gameId) {
    EngineLog::Info("StartGame: " + gameId);
    // A copy of the last start's parameters. Only the game's name is replaced in it, so user,
    // language and the rest go out as they were, and the model's own copy keeps its name.
    auto start = Launcher::Model<GameStartParamsModel>()->Start();
    start.gameName = gameId;
    Launcher::Model<GameManagerModel>()->PushGameStartMsg(start);
}
} // namespace

DeclaredType GameLauncherTest::Declaration() {
    using Self = GameLauncherTest;
    return Declare<Self>(Operation("StartGame", &Self::StartGame), Operation("CloseGame", &Self::CloseGame),
                         Operation("StartAndStop", &Self::StartAndStop),
                         Operation("StartAndStart", &Self::StartAndStart), Operation("StartAB", &Self::StartAB));
}

void GameLauncherTest::StartGame() { Launch(gameId); }

void GameLauncherTest::CloseGame() {
    EngineLog::Info("CloseGame");
    Launcher::Model<GameManagerModel>()->PushGameCloseMsg(gameId);
}

void GameLauncherTest::StartAndStop() {
    EngineLog::Info("StartAndStop!!!");
    StartGame();
    CloseGame();
}

void GameLauncherTest::StartAndStart() {
    EngineLog::Info("StartAndStart!!!");
    StartGame();
    StartGame();
}

void GameLauncherTest::StartAB() {
    Launch("GameA");
    Launch("GameB");
}

} // namespace GameLauncher::Test
