/*
 * Enters and leaves a team's room, and repeats in the background what the server has not answered.
 * LeaveRoom and LeaveLostRoom start tasks that nobody awaits; the search for a lost room first
 * learns its id and then goes on through LeaveRoom. EnterRoomCommand stores the room before it
 * opens the screen, and lets IsInRoom decide whether that worked.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/Command/TeamRoom.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/MatchApiService.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Command/MatchRequestCommands.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace Zorvik {
namespace {

// The pause between two tries, both to leave a room and to find a lost one.
constexpr double PatienceSeconds = 2;

// If it fails, the partner sees the new outfits in the fight.
Task<> PushOutfits() { co_await Attempt(Game::Service<MatchApiService>()->PostUserInfoPush()); }

// Takes the id by value, since the task runs on after LeaveRoom, and the string it was given, may
// be gone.
Task<> LeaveUntilAnswered(std::string matchId) {
    auto game = Game::Token();
    auto leave = [=] {
        return Game::Command<DeleteMatchCommand>(game)->Execute(matchId, EDeleteMatchReason::self, std::nullopt);
    };
    // A refusal ends the loop just as a success does.
    while ((co_await leave()).IsUnanswered()) {
        co_await Wait::RealSeconds(PatienceSeconds, game);
        // An invitation may have led back into it.
        if (IsInRoom(matchId)) co_return;
    }
}

// With this action the server looks for the player's room itself. It may open one, which is left again, too.
Task<> FindAndLeave(CancellationToken token) {
    auto find = [=] { return Game::Command<GetSyncCommand>(token)->Execute("", ESyncAction::gameOver); };
    auto room = co_await find();
    for (; room.IsUnanswered(); room = co_await find()) co_await Wait::RealSeconds(PatienceSeconds, token);
    if (room.IsSuccess()) LeaveRoom(room.Value().matchId);
}

} // namespace

bool IsInRoom(const std::string& matchId) {
    auto match = Game::Model<MatchModel>();
    // The id alone is not enough: the model may still hold it when the screen is back at choosing
    // a level.
    return match && match->MatchId() == matchId &&
           Game::Model<SelectGameModel>()->Status() != ESelectGameStatus::SelectLevel;
}

void LeaveRoom(const std::string& matchId) {
    if (Game::Context()) Forget(LeaveUntilAnswered(matchId));
}

void LeaveLostRoom(CancellationToken entry) {
    // Checked before Renew: PostMatchCommand renews the same source, so a cancelled entry may have
    // a successor there, which renewing would cancel.
    if (Game::Context() && !entry.IsCancelled())
        Forget(FindAndLeave(Game::Model<MatchModel>()->LostRoomSearch.Renew({Game::Token()})));
}

void TellRoomOfOutfits() {
    if (Game::Model<SelectGameModel>()->Status() == ESelectGameStatus::TeamUp) Forget(PushOutfits());
}

Task<bool> EnterRoomCommand::ExecuteCore(PostMatchResponseData room) {
    auto match = Game::Model<MatchModel>();
    if (auto* level = Game::Model<Tables>()->TbLevelConfig.GetOrDefault(room.levelId)) {
        match->SetMatchData(room);
        co_await Attempt(Game::Command<SelectGameModeViewCommand>()->Execute(true, level, ESelectGameStatus::TeamUp));
    } else {
        Log::Error(this, "The room's level is unknown:", room.levelId);
    }
    if (IsInRoom(room.matchId)) co_return true;
    LeaveRoom(room.matchId);
    // Another room may have been stored during the wait, and that one must stay.
    if (match->MatchId() == room.matchId) match->Reset();
    co_return false;
}

} // namespace Zorvik
