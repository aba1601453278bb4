/*
 * Keeps the host's voice room and the message group in step with the player's seat. A change of
 * the seat runs both entries again, and each works out afresh which room is wanted, compares it
 * with its last entry, and then joins, leaves or hands out the entry under way. The room of a
 * fight goes before that of the match. A voice room that fails or drops comes back through a
 * timer, while the group waits until it is asked for again.
 */
#include "Zorvik/Scripts/GameContext/Seat/SeatRooms.h"
#include "GameLauncher/Command/IMCommand/IMGroupCommands.h"
#include "GameLauncher/Command/TRTCCommand/Base/RoomCommands.h"
#include "GameLauncher/Model/TRTCModel.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "engine/tasks/Timer.h"
#include "framework/mvs/BaseContext.h"

namespace Zorvik {

Held<SeatModel> SeatRooms::Seat() const { return Context()->GetModel<SeatModel>(); }

void SeatRooms::OnStart() {
    Keep(Seat()->Changed.Subscribe([this] { Follow(); }));
    Keep(Context()->GetService<TRTCService>()->OnTRTCStatusChangedEvent().Subscribe([this](int status) {
        if (status == TRTCStatus::Disconnected && WantedVoiceRoom()) TryVoiceRoomLater();
    }));
}

void SeatRooms::Follow() {
    Forget(JoinGroup());
    Forget(EnterVoiceRoom());
}

std::optional<GameLauncher::EnterRoomParams> SeatRooms::WantedVoiceRoom() const {
    auto listening = Context()->GetModel<TRTCModel>();
    auto match = Context()->GetModel<MatchModel>();
    auto& fight = Seat()->Fight();
    auto& roomId = fight ? fight->trtcRoomId : match->MatchData().trtcRoomId;
    auto& account = fight ? fight->trtcConfig : match->MatchData().trtcConfig;
    if (roomId.empty()) return std::nullopt;
    return GameLauncher::EnterRoomParams{roomId, account.userSig, account.sdkAppId, listening->AcrConfigStr,
                                         listening->ScoreConfigStr};
}

Task<int> SeatRooms::EnterVoiceRoom() {
    _nextTry.Dispose();
    auto room = WantedVoiceRoom();
    if (!room) {
        _voiceRoom = {};
        // Without waiting for the answer, which a game that is ending would never hear.
        Context()->GetService<TRTCService>()->ExitTRTC({});
        return CompletedTask(0);
    }
    // The id must be stored before Enter runs, since Enter compares it with its own once the
    // answer is there. An unfinished entry into the same room is shared, a finished one is made
    // anew.
    if (std::exchange(_voiceRoom.roomId, room->RoomId) != room->RoomId || _voiceRoom.code.Finished())
        _voiceRoom.code = Enter(*room);
    return _voiceRoom.code;
}

Task<int> SeatRooms::Enter(GameLauncher::EnterRoomParams room) {
    int code = co_await Context()->GetCommand<EnterTRTCCommand>()->Execute(room);
    // By now the player may want another room or none, and then this failure must start no timer.
    if (code != 0 && _voiceRoom.roomId == room.RoomId) TryVoiceRoomLater();
    co_return code;
}

void SeatRooms::TryVoiceRoomLater() {
    _nextTry = Timer::After(PatienceSeconds, [this] { Forget(EnterVoiceRoom()); }, Clock::Real);
}

Task<int> SeatRooms::JoinGroup() {
    auto& fight = Seat()->Fight();
    auto groupId = fight ? fight->imGroupId : "";
    if (groupId != _group.roomId) {
        // The fresh entry starts with the finished code -1, which is what makes the check below
        // join the new group.
        auto left = std::exchange(_group, {groupId}).roomId;
        if (!left.empty()) Forget(Context()->GetCommand<QuitIMGroupCommand>()->Execute(left));
    }
    if (groupId.empty()) return CompletedTask(0);
    bool isIn = _group.code.Succeeded() && _group.code.Result() == 0;
    if (_group.code.Finished() && !isIn) _group.code = Join(groupId);
    return _group.code;
}

Task<int> SeatRooms::Join(std::string groupId) {
    co_return (co_await Context()->GetCommand<JoinIMGroupCommand>()->Execute(groupId)).code;
}

} // namespace Zorvik
