#include "fightsync/AsyncSupport/AsyncOperationWrapper.h"
#include "foundation/Log.h"

namespace Orbel::Kit::AsyncSupport {

namespace {

constexpr const char* Tag = "AsyncOperationToTaskWrapper";

} // namespace

void AsyncOperationBase::Run(CancellationToken token) {
    if (IsCompleted()) throw Error("An operation is already in progress.");
    auto self = Self();
    _cancellationRegistration = token.Register([this] { Cancel(); });
    try {
        RunAsyncCore(token);
    } catch (...) {
        Log::Error(Tag, "RunAsyncCore failed.", std::current_exception());
        SetFailed(std::current_exception());
    }
}

bool AsyncOperationBase::BeginCompleting() {
    _cancellationRegistration.Dispose();
    return !IsCompleted();
}

bool AsyncOperationBase::SetFailed(std::exception_ptr error) {
    if (!BeginCompleting()) return false;
    auto self = Self();
    _exception = error;
    // Only its token cancels an operation: a cancellation from elsewhere is a failure like any other.
    _source.Fail(IsCancellation(error) ? std::make_exception_ptr(Error(ErrorMessage(error))) : error);
    // Operations are watched more often than awaited: keeps the task from logging the error as unseen.
    _source.Task().Exception();
    return true;
}

void AsyncOperationBase::Cancel() {
    auto self = Self();
    _cancellationRegistration.Dispose();
    _source.Cancel();
    try {
        OnCancellationRequested();
    } catch (...) {
        Log::Error(Tag, "OnCancellationRequested failed.", std::current_exception());
    }
}

} // namespace Orbel::Kit::AsyncSupport
