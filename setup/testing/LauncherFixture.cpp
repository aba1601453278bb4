#include "setup/testing/LauncherFixture.h"
#include "GameLauncher/Command/CommonGameCommand/ChangeStateCommand.h"
#include "GameLauncher/Command/CommonGameCommand/InitGameSettingCommand.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "GameLauncher/Model/RunningGameModel.h"
#include "engine/assets/testing/PackedContent.h"
#include "engine/testing/Settings.h"
#include "setup/LauncherSetup.h"

namespace GameLauncher {
namespace {
class EnteredGame : public BaseContext {};
// LaunchEmptyGame names this class in a string, so the two must be renamed together.
class EmptyRunningGame : public GameBase::GameBaseContext {};
} // namespace

LauncherFixture::LauncherFixture()
    : world({.contentFolder = Testing::PackedContent(), .seed = Testing::Setting("OSTREL_SEED", 1)}) {
    Testing::UseContent({});
    Setup::AddLauncherTypes();
    Setup::ConfigureFor(world);
}

void LauncherFixture::BootLauncher() {
    Setup::BootLauncher();
    auto ready = [this] { return world.host.State().Value() == StandIns::GameLayerState::Initialized; };
    if (!Testing::StepUntil(ready)) throw Error("The launcher did not start: " + testing::PrintToString(log.Errors()));
}

Held<BaseContext> LauncherFixture::EnterGame(const std::string& language) {
    BootLauncher();
    Testing::UseContent();
    auto& content = world.settings.contentFolder;
    auto params = Launcher::Model<GameStartParamsModel>();
    params->SetGameStartParams(
        {{"TestGame", language, world.settings.environment, world.host.requests.Token(), content, content}});
    params->SetIsOstrelPageCreated(true);

    auto game = Contexts::Restart<EnteredGame>();
    game->GetCommand<InitGameSettingCommand>()->Execute();
    game->GetCommand<ChangeStateCommand>()->Execute(EOstrelState::StartGame, "TestGame");
    return game;
}

void LauncherFixture::LaunchEmptyGame(const std::string& gameId) {
    // Static, so the list is built once, while Add runs on each call.
    static const TypeList types{Declare<EmptyRunningGame>()};
    TypeRegistry::Add(types);
    Launcher::Model<RunningGameModel>()->LaunchGame({gameId, "EmptyRunningGame", "", "GameStartScene"});
}

Held<BaseContext> LauncherFixture::RunGame(const std::string& language) {
    // The context entered here is not the one returned: the caller gets that of the empty game
    // launched next.
    EnterGame(language);
    LaunchEmptyGame("TestGame");
    // LaunchEmptyGame only makes the game the running one; its start is a task, awaited here so
    // that the caller gets a started context.
    Testing::Await(Launcher::Model<RunningGameModel>()->RunningGame()->StartGame({}));
    return Launcher::GameContext();
}

void LauncherFixture::PlayGame(const std::string& name, const TypeList& types) {
    TypeRegistry::Add(types);
    BootLauncher();
    world.host.StartGame(name);
    auto running = [this] { return world.host.State().Value() == StandIns::GameLayerState::StartGame; };
    if (!Testing::StepUntil(running)) throw Error("The game did not start: " + testing::PrintToString(log.Errors()));
}

} // namespace GameLauncher
