#include "GameProjects/Games/Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "GameProjects/GameLauncher/Command/CommonGameCommand/ChangeStateCommand.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Command/LobbyCommands.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Quiz.h"

namespace Tovrin {

// PENDING
Task<> HomeMediator::RefreshData() {
    auto result = co_await Quiz::Command<GetUserGameDataCommand>(Token())->Execute();
    auto user = Quiz::Model<UserGameModel>();
    if (!result.IsSuccess() || !user->IsFirstEnter()) co_return;
    user->EnterGame();
    Quiz::Command<ChangeStateCommand>()->Execute(EOstrelState::StartGame, "Tovrin");
}

} // namespace Tovrin
