#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Command/TeamRoom.h"
#include "GameProjects/Games/Zorvik/Scripts/Config/Tables.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewCommands.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Match/MatchApiService.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/Command/MatchRequestCommands.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace Zorvik {
namespace {

// If it fails, the partner sees the new outfits in the fight.
Task<> PushOutfits() { co_await Attempt(Band::Service<MatchApiService>()->PostUserInfoPush()); }

Task<> LeaveUntilAnswered(std::string matchId) {
    auto game = Band::Token();
    auto leave = [=] {
        return Band::Command<DeleteMatchCommand>(game)->Execute(matchId, EDeleteMatchReason::self, std::nullopt);
    };
    while ((co_await leave()).IsUnanswered()) co_await Wait::RealSeconds(2, game);
}

} // namespace

void LeaveRoom(const std::string& matchId) {
    if (Band::Context()) Forget(LeaveUntilAnswered(matchId));
}

void TellRoomOfOutfits() {
    if (Band::Model<SelectGameModel>()->Status() == ESelectGameStatus::TeamUp) Forget(PushOutfits());
}

Task<bool> EnterRoomCommand::ExecuteCore(PostMatchResponseData room) {
    auto match = Band::Model<MatchModel>();
    auto select = Band::Model<SelectGameModel>();
    if (auto* level = Band::Model<Tables>()->TbLevelConfig.GetOrDefault(room.levelId)) {
        match->SetMatchData(room);
        co_await Attempt(Band::Command<SelectGameModeViewCommand>()->Execute(true, level, ESelectGameStatus::TeamUp));
    } else {
        Log::Error(this, "The room's level is unknown:", room.levelId);
    }
    bool isStillOurs = match->MatchId() == room.matchId;
    if (isStillOurs && select->Status() != ESelectGameStatus::SelectLevel) co_return true;
    LeaveRoom(room.matchId);
    if (isStillOurs) match->Reset();
    co_return false;
}

} // namespace Zorvik
