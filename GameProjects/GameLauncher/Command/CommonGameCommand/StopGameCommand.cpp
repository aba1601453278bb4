#include "GameProjects/GameLauncher/Command/CommonGameCommand/StopGameCommand.h"
#include "GameProjects/GameLauncher/Boot/Boot.h"
#include "GameProjects/GameLauncher/Command/CommonGameCommand/UnLoadGameCommand.h"
#include "GameProjects/GameLauncher/Model/GameManagerModel.h"
#include "GameProjects/GameLauncher/Model/RunningGameModel.h"
#include "engine/assets/Assets.h"

namespace GameLauncher {

bool StopGameCommand::ExecuteCore(std::string gameId) {
    auto manager = Context()->GetModel<GameManagerModel>();
    manager->ChangeProgressingState(true);
    if (!Context()->GetModel<RunningGameModel>()->CloseGame(gameId)) {
        manager->ChangeProgressingState(false);
        return false;
    }
    Guard([] { Assets::LoadScene(Boot::LobbySceneName, LoadMode::Single); });
    auto afterRefusal = manager->ClearProgressAtEnd();
    auto unload = Context()->GetCommand<UnLoadGameCommand>()->Execute(gameId);
    if (!unload.Finished()) afterRefusal.Detach();
    Forget(unload);
    return true;
}

} // namespace GameLauncher
