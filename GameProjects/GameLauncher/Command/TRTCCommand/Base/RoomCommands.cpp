/*
 * Turns the service's callbacks for entering, leaving and switching the microphone into tasks.
 * Answer does the waiting, and each command decides what a failure or a cancel becomes.
 */
#include "GameLauncher/Command/TRTCCommand/Base/RoomCommands.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace GameLauncher {
namespace {

// What `ask` has its callback told. Cancelled inside the call that cancels the token, and when the callback is dropped.
template <class T, class Ask> Task<T> Answer(CancellationToken token, Ask ask) {
    TaskSource<T> source;
    // Taken before the source moves into the callback, which then owns it alone, so that dropping
    // the callback ends the wait.
    auto answer = source.Task();
    ask([source = std::move(source)](T value) { source.Complete(value); });
    co_await Quiet(Attach(Wait::Until([answer] { return answer.Finished(); }, token), token));
    if (!answer.Finished()) throw CancelledError();
    co_return answer.Result();
}

} // namespace

Task<int> EnterTRTCCommand::ExecuteCore(EnterRoomParams room) {
    auto ask = [&](auto done) { ServiceFor<TRTCService>(*this)->EnterTRTC(room, std::move(done)); };
    int code = co_await OrDefaultAsync(-1, [&] { return Answer<int>(Token(), ask); });
    // A cancelled enter must end as cancelled, even if a code has arrived.
    Token().ThrowIfCancelled();
    co_return code;
}

Task<> ExitTRTCCommand::ExecuteCore() {
    auto ask = [&](auto done) { ServiceFor<TRTCService>(*this)->ExitTRTC(std::move(done)); };
    auto outcome = co_await Attempt(Answer<int>(Token(), ask));
    if (outcome.Exception) Log::Error(this, "The room may not have been left:", outcome.Exception);
}

Task<bool> SetTRTCOpenCommand::ExecuteCore(bool isOpen, int underage) {
    auto ask = [&](auto done) { ServiceFor<TRTCService>(*this)->SetOpen(isOpen, underage, std::move(done)); };
    // Quiet keeps a cancel from being thrown, and the value is then false.
    auto outcome = co_await Quiet(OrDefaultAsync(false, [&] { return Answer<bool>(Token(), ask); }));
    co_return outcome.Value;
}

} // namespace GameLauncher
