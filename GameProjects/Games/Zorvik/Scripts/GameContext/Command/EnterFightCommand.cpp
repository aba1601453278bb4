#include "Zorvik/Scripts/GameContext/Command/EnterFightCommand.h"
#include "Zorvik/Scripts/FightContext/Command/FightCommands.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightContext.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatRooms.h"
#include "engine/tasks/Wait.h"
#include "kit/bridge/im/TIMTBSProcessService.h"

namespace Zorvik {
namespace {

Task<bool> StartFight(CancellationToken token) {
    // The fight must be listening before the server begins it.
    constexpr double FightStartsUp = 0.55;
    // It lasts as long as the fight.
    auto fight = Game::Command<StartZorvikFightCommand>()->Execute();
    co_await Wait::Seconds(FightStartsUp, token);
    co_return !fight.Finished() && ZorvikFightContext::Ins();
}

} // namespace

Task<bool> EnterFightCommand::ExecuteCore(FightEntry entry) {
    // First, for the old fight leaves its seat, which may be the same.
    ZorvikFightContext::End();
    auto seat = Game::Model<SeatModel>();
    seat->EnterFight(entry.room);
    auto token = seat->FightToken();
    bool hasArrived = false;
    Subscription undo([&, token] {
        // The server's first message may overtake the last step.
        if (!hasArrived && !token.IsCancelled() && !ZorvikFightModel::HasBegun()) seat->LeaveFight(entry.room.roomId);
    });
    co_return hasArrived = co_await Walk(entry, token);
}

Task<bool> EnterFightCommand::Walk(FightEntry entry, CancellationToken token) {
    auto rooms = Game::Service<SeatRooms>();
    while (co_await Attach(rooms->JoinGroup(), token) != 0)
        if (!co_await Attach(entry.tryAgain(entry.GroupStep), token)) co_return false;
    while (co_await Attach(rooms->EnterVoiceRoom(), token) != 0)
        if (!co_await Attach(entry.tryAgain(entry.VoiceStep), token)) co_return false;
    Game::Service<Kesto::Kit::TIM::TIMTBSProcessService>()->SetCurrentId(std::to_string(entry.room.roomId), 0);
    co_return co_await StartFight(token) && co_await Attach(entry.arrive(token), token);
}

} // namespace Zorvik
