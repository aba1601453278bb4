#pragma once
#include "engine/core/Event.h"
#include "engine/tasks/Task.h"

namespace Engine {

namespace Detail {

struct CancelState {
    unsigned refs = 0;
    bool cancelled = false;
    Event<> reactions;
    Subscriptions parents;

    void Cancel();
};

} // namespace Detail

// Tells that some work is no longer wanted. The default token is never cancelled. Main thread only.
class CancellationToken {
public:
    CancellationToken() = default;
    explicit CancellationToken(Detail::Counted<Detail::CancelState> state) : _state(std::move(state)) {}

    bool CanBeCancelled() const { return bool(_state); }
    bool IsCancelled() const { return _state && _state->cancelled; }
    void ThrowIfCancelled() const;

    // The reaction runs inside the call that cancels, or at once when that is past. Its error is logged.
    Subscription Register(std::function<void()> reaction) const;

    bool operator==(const CancellationToken& other) const { return _state.Get() == other._state.Get(); }

private:
    Detail::Counted<Detail::CancelState> _state;
};

// Copies are one source. Dropping it does not cancel, and its tokens outlive it.
class CancellationSource {
public:
    // A source that is also cancelled with any of its parents.
    static CancellationSource Linked(std::initializer_list<CancellationToken> parents);

    // Runs every reaction in order, linked sources and attached waits included, inside this call. Harmless twice.
    void Cancel() const;
    // Cancels, after making this a fresh source linked to `parents`; answers the fresh token.
    CancellationToken Renew(std::initializer_list<CancellationToken> parents = {});
    // Cuts the links to the parents.
    void Dispose() const;

    bool IsCancelled() const { return _state && _state->cancelled; }
    CancellationToken Token() const { return CancellationToken(_state); }

private:
    Detail::Counted<Detail::CancelState> _state{new Detail::CancelState};
};

namespace Detail {
void Relay(const AnyTask& from, const AnyTask& to, const CancellationToken& token);
}

// Ends with the task, or as cancelled inside the call that cancels the token; the work itself goes on.
// A token that is cancelled already wins even over a finished task.
template <class T> Task<T> Attach(Task<T> task, const CancellationToken& token) {
    if (token.IsCancelled()) return CancelledTask<T>();
    if (!token.CanBeCancelled() || task.Finished()) return task;
    Task<T> attached(new Detail::ValueState<T>);
    Detail::Relay(task, attached, token);
    return attached;
}

} // namespace Engine
