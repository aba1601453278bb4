/*
 * Leads from the settlement to a room in a fixed order: find the room, quit the fight, load the
 * home unseen, open the room over it. The level is read from the fight's model, so the search has
 * to come before Quit. Up to that point the caller's token can stop everything; afterwards only
 * the game's own token counts.
 */
#include "Zorvik/Scripts/Views/ZorvSettlementView/LeaveSettlementCommand.h"
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "Zorvik/Scripts/FightContext/Command/FightCommands.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/Command/MatchRequestCommands.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/Seat/TeamRoom.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "engine/tasks/Patience.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace Zorvik {

Task<> LeaveSettlementCommand::ExecuteCore(EGameOverReason reason, CancellationToken token) {
    auto game = Game::Token();
    auto seat = Game::Model<SeatModel>();
    LoadingHold loading(this);
    // Runs when the scope is left in whatever way, so an exception does not leave the home hidden.
    // Declared after the loading hold, it goes first.
    Subscription inTheEnd(RevealHome);
    auto ask = [=] { return FindRoom(reason == EGameOverReason::normal, token); };
    bool hasRoom = (co_await seat->Enter(ask)).IsSuccess();
    // Comes before the throw, since a room may have been entered although the caller has
    // cancelled.
    if (!hasRoom || token.IsCancelled()) LeaveRoom();
    token.ThrowIfCancelled();
    co_await FightManager::Ins()->Quit(std::nullopt);
    game.ThrowIfCancelled();

    auto home = Game::Model<ZorvHomeModel>();
    // Set before the home loads, or its music would start under the room.
    if (hasRoom) home->SetIsPlayBgm(false);
    co_await LoadHomeHidden();

    // The room opens only over a home whose own request succeeded. Otherwise the seat is given up
    // below and the music makes up for the silence.
    bool isInRoom = hasRoom && home->IsRequestHomeSuccess && co_await ShowRoom();
    game.ThrowIfCancelled();
    if (hasRoom && !isInRoom) {
        if (seat->Place() == ESeat::Room) LeaveRoom();
        // The home has kept silent for a room that has not opened.
        PlayLobbyMusic();
    }
    // Not awaited, and told not to go home, for the home is already there.
    if (auto close = Game::Command<CloseZorvikFightCommand>())
        Forget(close->Execute({.forceQuitReason = EDeletePlayReason::runaway, .isBackToHome = false}));
}

Task<SeatModel::RoomReply> LeaveSettlementCommand::FindRoom(bool mayReturn, CancellationToken token) {
    constexpr int LongestWait = 15;
    auto limit = CancellationSource::Linked({token});
    // One clock for all tries: after 15 seconds it cancels the linked source, just as the caller's
    // token would.
    auto clock = Patience(LongestWait, [limit] { limit.Cancel(); });
    co_return (co_await Quiet(AskForRoom(mayReturn, limit.Token()))).Value;
}

Task<SeatModel::RoomReply> LeaveSettlementCommand::AskForRoom(bool mayReturn, CancellationToken token) {
    constexpr int Attempts = 3;
    auto levelData = ZorvikFightModel::Ins()->LevelData;
    auto match = Game::Model<MatchModel>();
    auto levelId = levelData ? levelData->ConfigData().LevelID : match->MatchData().levelId;
    // Once set it stays, so a later refusal does not hide an earlier try without an answer.
    bool isUnanswered = false;
    for (int attempt = 1; mayReturn && attempt <= Attempts; ++attempt) {
        auto room = co_await Game::Command<GetSyncCommand>(token)->Execute(match->MatchId(), ESyncAction::gameOver);
        if (room.IsSuccess()) co_return room;
        isUnanswered |= room.IsUnanswered();
        Log::Warning(_LOG_TAG, "gameOver sync failed, errno:", room.ErrorCode(), " error:", room.Error(),
                     " retry:", attempt);
        // No pause after the last try, so three tries wait two seconds between them.
        if (attempt < Attempts) co_await Wait::Seconds(1, token);
    }
    auto opened = co_await Game::Command<PostMatchCommand>(token)->Execute(levelId, "", 0);
    // The server may have opened one at the first request all the same.
    if (!opened.IsSuccess() && isUnanswered) co_return SeatModel::RoomReply();
    // After three refused tries a failed opening is passed on with its error; had one of them gone
    // unanswered, the blank reply above would have left instead.
    co_return opened;
}

} // namespace Zorvik
