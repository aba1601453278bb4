#include "GameLauncher/Command/TRTCCommand/Base/RoomCommands.h"
#include "GameLauncher/Command/TRTCCommand/VoiceRoom.h"
#include "engine/tasks/Wait.h"

namespace GameLauncher {
namespace {

// What `ask` has its callback told. Cancelled inside the call that cancels the token, and when the callback is dropped.
template <class T, class Ask> Task<T> Answer(CancellationToken token, Ask ask) {
    TaskSource<T> source;
    auto answer = source.Task();
    ask([source = std::move(source)](T value) { source.Complete(value); });
    co_await Quiet(Attach(Wait::Until([answer] { return answer.Finished(); }, token), token));
    if (!answer.Finished()) throw CancelledError();
    co_return answer.Result();
}

} // namespace

Task<int> EnterTRTCCommand::ExecuteCore(EnterRoomParams room) {
    auto voice = VoiceRoomOf(this);
    if (!voice) co_return -1;
    int code = co_await OrDefaultAsync(
        -1, [&] { return Answer<int>(Token(), [&](auto done) { voice->EnterTRTC(room, std::move(done)); }); });
    Token().ThrowIfCancelled();
    co_return code;
}

Task<> ExitTRTCCommand::ExecuteCore() {
    auto voice = VoiceRoomOf(this);
    if (!voice) co_return;
    auto outcome = co_await Attempt(Answer<int>(Token(), [&](auto done) { voice->ExitTRTC(std::move(done)); }));
    if (outcome.Exception) Log::Error(this, "The host has not answered:", outcome.Exception);
}

int GetTRTCStatusCommand::ExecuteCore() {
    return WithVoiceRoom(this, [](auto& voice) { return voice.GetStatus(); });
}

Subscription AddTRTCStatusChangedEvent::ExecuteCore(std::function<void(int)> handler) {
    return Listen(this, &TRTCService::OnTRTCStatusChangedEvent, handler);
}

Task<bool> SetTRTCOpenCommand::ExecuteCore(bool isOpen, int underage) {
    auto voice = VoiceRoomOf(this);
    if (!voice) co_return false;
    auto ask = [&](auto done) { voice->SetOpen(isOpen, underage, std::move(done)); };
    auto outcome = co_await Quiet(OrDefaultAsync(false, [&] { return Answer<bool>(Token(), ask); }));
    co_return outcome.Value;
}

void StartLocalAudioCommand::ExecuteCore() {
    WithVoiceRoom(this, [](auto& voice) { voice.StartLocalAudio(); });
}

void StopLocalAudioCommand::ExecuteCore() {
    WithVoiceRoom(this, [](auto& voice) { voice.StopLocalAudio(); });
}

} // namespace GameLauncher
