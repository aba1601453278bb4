/*
 * Handles room messages that do not fit the order or the fight. A message from a foreign fight
 * makes the game quit that room, with AbandonedRoomsModel preventing repeated requests; a gap in
 * the player's own fight is closed by a resync.
 */
#include "Zorvik/Scripts/GameContext/IM/ErrorCommand/OrderErrorCommands.h"
#include "Zorvik/Scripts/FightContext/Command/IMMsgCommand/Fight/FrameMessageCommands.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/Service/FightApiService.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/MatchApiService.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"

namespace Zorvik {

namespace {

// The room's next message repeats a request that has failed.
Task<> RunAwayFrom(Held<AbandonedRoomsModel> rooms, int roomId) {
    // Attempt reports a failure as a status, so the line below is reached in that case too.
    auto request = co_await Attempt(Game::Service<MatchApiService>()->QuitGame(roomId, EDeletePlayReason::runaway));
    if (request.Status != TaskStatus::Succeeded) rooms->Remove(roomId);
}

} // namespace

void IMTBSRoundErrorCommand::ExecuteCore(ETIMProcessErrorType, Held<TIMCommand<>>, const TIMServerMessage* message) {
    // While there is a fight to re-enter, no room is abandoned, whichever one the message names.
    if (Game::Model<ZorvHomeModel>()->ReEnterFightRoomId > 0) return;
    if (auto& own = Game::Model<SeatModel>()->Fight(); own && own->roomId == message->roomId) return;
    auto rooms = Game::Model<AbandonedRoomsModel>();
    // For room 7 the first message adds it and sends one request; later ones find it there and
    // send none. Room 0 is skipped.
    if (message->roomId != 0 && rooms->Add(message->roomId)) Forget(RunAwayFrom(rooms, message->roomId));
}

void IMTBSNextTimeoutCommand::ExecuteCore(ETIMProcessErrorType, Held<TIMCommand<>> early,
                                          const TIMServerMessage* message) {
    // Without a running fight there is nothing to bring up to date.
    auto manager = FightManager::Ins();
    if (!manager) return;
    if (!early.As<GameOverCommand>()) return manager->Resync();
    // The server has no snapshot of a fight that is over: its end is shown without what is missing.
    early->Execute(*message);
    manager->ResyncAfterSkip();
}

} // namespace Zorvik
