/*
 * Takes an asynchronous command from Pending through Executing to one final status and passes the
 * outcome to its callers. RunAsync waits for the work and gives it to SetOutcome; Finish then
 * fixes the status, leaves the context's cache and settles _callers, the source shared by those
 * who asked before the end. Whoever asks later gets a new source, settled at once from the stored
 * outcome.
 */
#include "framework/mvs/CoreCommandAsync.h"
#include "foundation/Log.h"

namespace Orbel::Kit::MVS {

CoreCommandAsync::~CoreCommandAsync() {
    if (_disposed) return;
    Log::Error(this, TypeName(*_type), "CoreCommandAsync 被终结器释放需要检测代码,请检查代码是否正确释放资源句柄！");
}

void CoreCommandAsync::SetContext(Held<BaseContext> context) {
    // Taken while the object is complete, so the destructor can still name the derived class in
    // its message.
    _type = &typeid(*this);
    ICommand::SetContext(std::move(context));
}

void CoreCommandAsync::Dispose() {
    if (std::exchange(_disposed, true)) return;
    // Leaving the cache or resuming callers may drop the last other reference, and OnDispose still
    // has to run.
    auto self = Self();
    LeaveCache();
    if (!Finished()) {
        _status = AsyncStatus::Pending;
        if (auto callers = std::exchange(_callers, std::nullopt)) callers->Cancel();
    }
    OnDispose();
}

void CoreCommandAsync::SetException(std::exception_ptr error) {
    if (Finished()) return;
    _exception = std::move(error);
    Finish(AsyncStatus::Faulted);
}

void CoreCommandAsync::SetOutcome(AnyTask finished) {
    if (Finished()) return;
    // Tested first because cancelled work has not succeeded either and would otherwise be recorded
    // as Faulted.
    if (finished.Status() == TaskStatus::Cancelled) return SetCancel();
    if (!finished.Succeeded()) return SetException(finished.Exception());
    _succeeded = std::move(finished);
    Finish(AsyncStatus::Success);
}

bool CoreCommandAsync::BeginRun() {
    if (_status != AsyncStatus::Pending) return false;
    _status = AsyncStatus::Executing;
    return true;
}

Task<> CoreCommandAsync::RunAsync(AnyTask work) {
    co_await Attempt(work);
    // The outcome must come before Dispose, which would put an unfinished command back to Pending
    // and cancel its callers.
    SetOutcome(std::move(work));
    Dispose();
}

AnyTask CoreCommandAsync::CallersTask() {
    if (Finished()) {
        auto source = NewSource();
        Settle(source);
        return source.Task();
    }
    if (!_callers) _callers = NewSource();
    return _callers->Task();
}

void CoreCommandAsync::Finish(AsyncStatus status) {
    if (Finished()) return;
    auto self = Self();
    _status = status;
    LeaveCache();
    if (auto callers = std::exchange(_callers, std::nullopt)) Settle(*callers);
}

void CoreCommandAsync::Settle(const AnyTaskSource& source) const {
    if (_status == AsyncStatus::Success)
        source.EndLike(_succeeded);
    else if (_status == AsyncStatus::Faulted)
        source.Fail(_exception);
    else
        source.Cancel();
}

// Before the callers resume, and only once: they may fetch the next command of this class, which must stay.
void CoreCommandAsync::LeaveCache() {
    if (!std::exchange(_leftCache, true) && Context()) Context()->RemoveUnique(*this);
}

} // namespace Orbel::Kit::MVS
