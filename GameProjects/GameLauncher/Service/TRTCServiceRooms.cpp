/*
 * Brings the game into and out of voice rooms, one transition at a time. Request puts each wish on
 * a list; ProcessWaitList answers the older ones from the present state and hands the newest to
 * CarryOut, which may start a transition. That ends in OnTransitionFinished or, past the time
 * limit, in GiveUpTransition, and both lead back to the list. While _nowProcess is set, new
 * requests only wait. Callbacks can re-enter this code, so it looks at its state again after them.
 */
#include "GameLauncher/Service/TRTCService.h"
#include "engine/tasks/Patience.h"
#include "foundation/Log.h"

// Every callback, every subscriber and every call to the host may make the next request, or end the service.

namespace GameLauncher {
namespace {
constexpr size_t _MAX_WAIT_LIST_COUNT = 50;
// In seconds. No game waits longer for its players.
constexpr int LongestTransition = 15;
} // namespace

// A room counts only once it is entered: during Entering, a request for that same room is not yet
// fulfilled.
bool BaseRoomParams::IsStatusEqual(ERoomStatus status, const std::string& roomId) const {
    return IsExit() ? status == ERoomStatus::Idle : status == ERoomStatus::InRoom && room->RoomId == roomId;
}

void BaseRoomParams::InvokeCallback(int code) const {
    if (Callback) Guard([&] { Callback(code); });
}

void TRTCService::Request(BaseRoomParams request) {
    if (!Context()) return;
    if (!_bridge) return request.InvokeCallback(-1);
    // A new request gives up a lost room, so a later reconnection no longer restores it, and its
    // microphone is closed here.
    if (!std::exchange(_lostRoomId, {}).empty()) CloseMicrophone();
    _waitList.push_back(std::move(request));
    if (_waitList.size() > _MAX_WAIT_LIST_COUNT) DropOldestRequest();
    ProcessWaitList();
}

void TRTCService::DropOldestRequest() {
    auto oldest = std::move(_waitList.front());
    _waitList.pop_front();
    bool judged = IsAsWanted(oldest);
    Log::Warning(this,
                 "addWaitList full, dropping oldest request type=", oldest.room ? "EnterRoomParams" : "ExitRoomParams",
                 ", judged success=", judged);
    oldest.InvokeCallback(judged ? 0 : -1);
}

void TRTCService::ProcessWaitList() {
    auto self = Self();
    while (!_waitList.empty() && !_nowProcess && !_answeringOlder) {
        // The whole list is taken, so requests made by the callbacks below land in a fresh one for
        // the next round. With A entered and exit, A, C and B waiting, the first three get -1, 0
        // and -1, and only B is carried out.
        auto older = std::exchange(_waitList, {});
        auto newest = std::move(older.back());
        older.pop_back();

        _answeringOlder = true;
        for (auto& request : older)
            if (Context()) request.InvokeCallback(IsAsWanted(request) ? 0 : -1);
        _answeringOlder = false;
        if (Context()) CarryOut(std::move(newest));
    }
}

void TRTCService::CarryOut(BaseRoomParams request) {
    if (IsAsWanted(request)) return request.InvokeCallback(0);
    if (request.IsExit() || _status.Value() == ERoomStatus::Idle) return BeginTransition(std::move(request));

    // The way to another room leads out of this one first.
    if (request.RetryCount++ > 0) {
        Log::Warning(this, "processWaitList Enter retry already attempted, fail callback -1:", request);
        return request.InvokeCallback(-1);
    }
    // At the front it counts as older than requests that arrive during the exit. If the exit
    // fails, the status is InRoom again and the count of 1 ends this request with -1 instead of a
    // loop.
    _waitList.push_front(std::move(request));
    BeginTransition({});
}

void TRTCService::BeginTransition(BaseRoomParams request) {
    auto room = request.room;
    // Set before the status changes, so a subscriber's request waits instead of starting a second
    // transition.
    _nowProcess = std::move(request);
    _transitionLimit = Patience(LongestTransition, [this] { GiveUpTransition(); });
    _status.Set(room ? ERoomStatus::Entering : ERoomStatus::Exiting);

    // The number ties an answer to its transition: one that arrives after a newer transition has
    // begun is dropped.
    auto finished = [this, transition = ++_lastTransition](int code) {
        if (transition == _lastTransition) OnTransitionFinished(code);
    };
    if (room)
        return _bridge->EenterTRTC(room->RoomId, room->UserSig, room->AppId, finished, room->AcrConfig,
                                   room->ScoreConfig);
    CloseMicrophone();
    _bridge->ExitTRTC(finished);
}

void TRTCService::OnTransitionFinished(int code) {
    if (!_nowProcess) return;
    auto self = Self();
    auto request = *_nowProcess;
    if (request.room && code == 0) CloseMicrophone();
    request.InvokeCallback(code);
    if (!_nowProcess) return;

    // An entry starts from Idle with _inRoomId empty, so a failed one ends Idle again, while a
    // failed exit stays in its room.
    if (code != 0)
        SettleIn(_inRoomId);
    else
        SettleIn(request.room ? request.room->RoomId : "");
    ProcessWaitList();
}

// A room that the host may yet enter is left, and what it says about the entry is no longer heard.
void TRTCService::GiveUpTransition() {
    auto self = Self();
    auto request = *_nowProcess;
    Log::Warning(this, "The host does not answer:", request);
    if (request.IsExit()) return OnTransitionFinished(0);
    ++_lastTransition;
    request.InvokeCallback(-1);
    if (_nowProcess) BeginTransition({});
}

void TRTCService::SettleIn(std::string roomId) {
    _inRoomId = std::move(roomId);
    _nowProcess.reset();
    _transitionLimit.Dispose();
    if (!_inRoomId.empty()) Guard([&] { StartLocalAudio(); });
    _status.Set(_inRoomId.empty() ? ERoomStatus::Idle : ERoomStatus::InRoom);
}

// The host also loses and finds its connection without being asked.
void TRTCService::OnConnectionChanged(int status) {
    auto self = Self();
    if (status == TRTCStatus::Disconnected && _status.Value() == ERoomStatus::InRoom) {
        // Kept before SettleIn, which overwrites _inRoomId and tells subscribers, whose requests
        // may already give the lost room up.
        _lostRoomId = _inRoomId;
        SettleIn({});
    } else if (status == TRTCStatus::Connected && _status.Value() == ERoomStatus::Idle) {
        // Nobody may stay in a room, perhaps with an open microphone, that the game believes it has left.
        if (_lostRoomId.empty())
            BeginTransition({});
        else
            SettleIn(std::exchange(_lostRoomId, {}));
    }
    _onTRTCStatusChanged(status);
}

void TRTCService::SetOpen(bool isOpen, int underage, std::function<void(bool)> callback) {
    if (!Context()) return;
    _underage = underage;
    // A lost room still counts, for it may be found again with its microphone as set here.
    bool isInRoom = _status.Value() == ERoomStatus::InRoom || !_lostRoomId.empty();
    if (isInRoom || !isOpen) return _bridge->SetOpen(isOpen, underage, std::move(callback));
    if (callback) Guard([&] { callback(false); });
}

void TRTCService::CloseMicrophone() {
    Guard([&] { _bridge->SetOpen(false, _underage, nullptr); });
}

} // namespace GameLauncher
