/*
 * Ends the fight after the server has refused a request because the game is over. ExecuteCore
 * takes the error at once and lets QuitFight run on by itself, which drops requests of another
 * fight, gives the result time to arrive, and only then closes the fight and tells the player.
 */
#include "Zorvik/Scripts/GameContext/Command/HttpErrorCommand/GameIsOverCommand.h"
#include "Zorvik/Scripts/FightContext/Command/FightCommands.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/Model/FightMessageModel.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PopupSaveView/PopupSaveCommands.h"
#include "engine/core/Numbers.h"
#include "foundation/Log.h"

namespace Zorvik {

bool GameIsOverCommand::ExecuteCore(int, const std::string&, const Json&, const HttpParams& requestParam) {
    Forget(QuitFight(requestParam));
    return true;
}

Task<> GameIsOverCommand::QuitFight(HttpParams request) {
    using enum PopupSaveMediator::EType;
    // Read and cleared in one step, so a second such error is no longer taken for part of the
    // re-entry.
    bool wasReEntering = std::exchange(Game::Model<ZorvHomeModel>()->ReEnterFightRoomId, 0) > 0;
    if (!Fight::Context())
        co_return wasReEntering ? TellInLobby(GameIsOver) : Log::Warning(_LOG_TAG, "fightContext is null!");
    // A fight that is being entered again does not know its room yet.
    if (!wasReEntering && IsOfAnotherFight(request)) co_return;

    if (auto fight = FightManager::Ins()) {
        // True means that the result has come, and the fight is left to its own settlement.
        if (co_await FightMessageModel::Ins()->WaitForGameOver(Fight::Token())) co_return;
        fight->ResumeGame();
    }
    auto [isCancelled, isClosed] = co_await Quiet(Game::Command<CloseZorvikFightCommand>()->Execute({}));
    // A close that ends as cancelled counts as done; only a plain false keeps the message back.
    if (isCancelled || isClosed) TellInLobby(GameIsOver);
}

bool GameIsOverCommand::IsOfAnotherFight(const HttpParams& request) {
    auto fight = Fight::Model<ZorvikFightModel>();
    // An unreadable number becomes 0, and 0 fits any fight, as an empty playId does. In room 12, a
    // request with roomId 13 is stale, but one with neither value is not.
    int roomId = ParseInt(request.ValueOr("roomId")).value_or(0);
    auto playId = request.ValueOr("playId");
    if ((roomId <= 0 || roomId == fight->RoomId()) && (playId.empty() || playId == fight->PlayId())) return false;
    Log::Warning(_LOG_TAG, "stale game over request! triggerRoomId:", roomId, " currentRoomId:", fight->RoomId(),
                 " triggerPlayId:", playId, " currentPlayId:", fight->PlayId());
    return true;
}

} // namespace Zorvik
