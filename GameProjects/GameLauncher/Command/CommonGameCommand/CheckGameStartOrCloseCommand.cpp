/*
 * Takes the waiting wishes from GameManagerModel one at a time: each first ends the game that
 * runs, then starts the named game or unloads what it left behind. The progressing flag in that
 * model works as a lock. A call that finds it set returns at once, and the loop that set it takes
 * the new wish in its next round.
 */
#include "GameLauncher/Command/CommonGameCommand/CheckGameStartOrCloseCommand.h"
#include "GameLauncher/Command/CommonGameCommand/InitGameSettingCommand.h"
#include "GameLauncher/Command/CommonGameCommand/StartGameCommand.h"
#include "GameLauncher/Command/CommonGameCommand/StopGameCommand.h"
#include "GameLauncher/Command/CommonGameCommand/UnLoadGameCommand.h"
#include "GameLauncher/Common/OrDefault.h"
#include "GameLauncher/Model/GameCloseParamsModel.h"
#include "GameLauncher/Model/GameManagerModel.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "GameLauncher/Model/RunningGameModel.h"

namespace GameLauncher {

Task<> CheckGameStartOrCloseCommand::ExecuteCore() {
    auto wishes = Context()->GetModel<GameManagerModel>();
    while (!wishes->IsProgressing()) {
        auto wish = wishes->PopMsgData();
        if (!wish) co_return;
        wishes->ChangeProgressingState(true);
        // Clears the flag at the end of each round, also when a step throws. Without it the loop
        // would stop after one wish, and later calls would find the lock taken.
        Subscription done([wishes] { wishes->ChangeProgressingState(false); });
        if (!wish->IsStartGame) Context()->GetModel<GameCloseParamsModel>()->SetGameCloseParams(wish->gameName);
        // Either way the game that runs ends first, and under its own parameters.
        if (auto running = Context()->GetModel<RunningGameModel>()->RunningGame())
            Context()->GetCommand<StopGameCommand>()->Execute(running->GameId());
        // Only the unloading is awaited, so no game starts while shared packages are going. A
        // start is left to run by itself, so that a wish to close can be carried out while the
        // game still loads.
        if (wish->IsStartGame)
            Guard([&] { StartGame(*wish); });
        else
            co_await OrDefaultAsync(
                false, [&] { return Context()->GetCommand<UnLoadGameCommand>()->Execute(wish->gameName); });
    }
}

// The parameters go in first, because InitGameSettingCommand and StartGameCommand read them from
// the model. If a wish for B comes in while A is being set up, A is never launched and the loop
// takes B next.
void CheckGameStartOrCloseCommand::StartGame(const GameMsgData& start) {
    Context()->GetModel<GameStartParamsModel>()->SetGameStartParams(start);
    Context()->GetCommand<InitGameSettingCommand>()->Execute();
    // The host may have turned elsewhere by now.
    if (Context()->GetModel<GameManagerModel>()->HasMsgData()) return;
    Forget(Context()->GetCommand<StartGameCommand>()->Execute(start.gameName));
}

} // namespace GameLauncher
