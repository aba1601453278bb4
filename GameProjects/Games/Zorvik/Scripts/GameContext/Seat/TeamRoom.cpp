/*
 * Brings the player into a team room and out of it, and keeps seat, screen and server together on
 * the way. OpenRoom and JoinRoom hand their request to SeatModel::Enter, and ShowRoom opens the
 * screen only once the room has the seat. If the screen does not open, the room is left again.
 * LeaveRoom also tells the server, while OnRoomGone only clears the player's side.
 */
#include "Zorvik/Scripts/GameContext/Seat/TeamRoom.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "Zorvik/Scripts/GameContext/Match/Command/MatchRequestCommands.h"
#include "Zorvik/Scripts/GameContext/Match/MatchApiService.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {
namespace {

using RoomReply = SeatModel::RoomReply;

Held<SeatModel> Seat() { return Game::Model<SeatModel>(); }

bool IsSelectScreenOpen() { return bool(ViewHelper::GetMediator<SelectGameModeMediator>()); }

// If it fails, the partner sees the new outfits in the fight.
Task<> PushOutfits() { co_await Attempt(Game::Service<MatchApiService>()->PostUserInfoPush()); }

Task<RoomReply> Join(std::string matchId) {
    auto joined = co_await Game::Command<PostJoinCommand>()->Execute(matchId);
    if (!joined.IsSuccess()) co_return joined.AsFailure();
    auto room = co_await Game::Command<GetSyncCommand>()->Execute(matchId, ESyncAction::join);
    // Whatever the server says to this, it has the player in that room by now: for the seat no answer has come.
    co_return room.IsSuccess() ? room : Failure(0, room.Error());
}

Task<RoomReply> EnterAndShow(std::function<Task<RoomReply>()> request) {
    auto room = co_await Seat()->Enter(request);
    // The code -1 marks an entry that ToastRefusal keeps silent about.
    if (room.IsSuccess() && !co_await ShowRoom()) co_return Failure(-1, "");
    co_return room;
}

} // namespace

Task<RoomReply> OpenRoom(std::string levelId, std::string playId) {
    return EnterAndShow([=] { return Game::Command<PostMatchCommand>()->Execute(levelId, playId, 0); });
}

Task<RoomReply> JoinRoom(std::string matchId) {
    return EnterAndShow([=] { return Join(matchId); });
}

Task<bool> ShowRoom() {
    auto seat = Seat()->SeatToken();
    // An open one shows it already, but the player may have been on the way home.
    if (IsSelectScreenOpen())
        co_await ZorvLobbyController::ExecuteReturnHomeViewCommand(false);
    else
        co_await Attempt(Game::Command<SelectGameModeViewCommand>()->Execute(true, nullptr));
    // The token was taken before the views moved. If it is cancelled, the player has sat down
    // elsewhere, and LeaveRoom would undo that newer decision.
    if (seat.IsCancelled()) co_return false;
    if (!IsSelectScreenOpen()) LeaveRoom();
    co_return !seat.IsCancelled();
}

void LeaveRoom() {
    // The id is read while the player still sits there, and reported only after they have left, as
    // ReportAbsence is not for the room of the seat.
    auto matchId = Game::Model<MatchModel>()->MatchId();
    OnRoomGone();
    Seat()->ReportAbsence(matchId);
}

void OnRoomGone() {
    // Asked before the views are closed, since it decides whether the player ends at the levels or
    // at home.
    bool hasScreen = IsSelectScreenOpen();
    if (hasScreen) ZorvLobbyController::ExecuteCloseAllLobbyViewCommand();
    Seat()->FallBackTo(hasScreen ? ESeat::Levels : ESeat::Home);
}

void ToastRefusal(const Failed& failure) {
    if (failure.errorCode != HttpErrorCode::NeedRealNameAuth && failure.errorCode != -1) Game::ToastText(failure.error);
}

void TellRoomOfOutfits() {
    if (Seat()->Place() == ESeat::Room) Forget(PushOutfits());
}

} // namespace Zorvik
