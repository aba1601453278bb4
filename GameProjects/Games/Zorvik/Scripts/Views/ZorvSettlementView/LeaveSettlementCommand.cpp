#include "Zorvik/Scripts/Views/ZorvSettlementView/LeaveSettlementCommand.h"
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "Zorvik/Scripts/FightContext/Command/FightCommands.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Command/MatchRequestCommands.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Command/TeamRoom.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace Zorvik {

Task<> LeaveSettlementCommand::ExecuteCore(EGameOverReason reason, CancellationToken token) {
    auto game = Game::Token();
    LoadingHold loading(this);
    Subscription inTheEnd(RevealHome);
    std::optional<PostMatchResponseData> room;
    if (reason == EGameOverReason::normal) room = co_await ReturnToRoom(token);
    if (!room) room = co_await OpenNewRoom(token);
    if (!room) LeaveLostRoom();
    co_await FightManager::Ins()->Quit(std::nullopt);
    game.ThrowIfCancelled();

    auto home = Game::Model<ZorvHomeModel>();
    if (room) home->SetIsPlayBgm(false);
    co_await LoadHomeHidden();

    if (room && !home->IsRequestHomeSuccess) LeaveRoom(room->matchId);
    bool isInRoom = room && home->IsRequestHomeSuccess && co_await Game::Command<EnterRoomCommand>()->Execute(*room);
    game.ThrowIfCancelled();
    // The home has kept silent for a room that has not opened.
    if (room && !isInRoom) PlayLobbyMusic();
    if (auto close = Game::Command<CloseZorvikFightCommand>())
        Forget(close->Execute({.forceQuitReason = EDeletePlayReason::runaway, .isBackToHome = false}));
}

Task<std::optional<PostMatchResponseData>> LeaveSettlementCommand::ReturnToRoom(CancellationToken token) {
    constexpr int Attempts = 3;
    auto matchId = Game::Model<MatchModel>()->MatchData().matchId;
    for (int attempt = 1; attempt <= Attempts; ++attempt) {
        auto room =
            co_await Attach(Game::Command<GetSyncCommand>(token)->Execute(matchId, ESyncAction::gameOver), token);
        if (room.IsSuccess()) co_return room.Value();
        Log::Warning(_LOG_TAG, "gameOver sync failed, errno:", room.ErrorCode(), " error:", room.Error(),
                     " retry:", attempt);
        if (attempt < Attempts) co_await Wait::Seconds(1, token);
    }
    co_return std::nullopt;
}

Task<std::optional<PostMatchResponseData>> LeaveSettlementCommand::OpenNewRoom(CancellationToken token) {
    auto level = ZorvikFightModel::Ins()->LevelData;
    auto levelId = level ? level->ConfigData().LevelID : Game::Model<MatchModel>()->MatchData().levelId;
    auto room = co_await Attach(Game::Command<PostMatchCommand>(token)->Execute(levelId, "", 0), token);
    if (!room.IsSuccess()) co_return std::nullopt;
    co_return room.Value();
}

} // namespace Zorvik
