/*
 * Carries a cancellation from a source through its shared state to reactions, linked sources and
 * attached tasks, all inside the call to Cancel. A linked source holds subscriptions to its
 * parents, and Relay lets a task and a token compete to end a second task.
 */
#include "engine/tasks/Cancellation.h"

namespace Engine {

void Detail::CancelState::Cancel() {
    // The flag is set before the reactions run, so a reaction that cancels again returns here.
    if (std::exchange(cancelled, true)) return;
    // A reaction may drop the last other reference to this state.
    Counted<CancelState> keep(this);
    reactions();
    reactions.Clear();
    parents.Dispose();
}

void CancellationToken::ThrowIfCancelled() const {
    if (IsCancelled()) throw CancelledError();
}

Subscription CancellationToken::Register(std::function<void()> reaction) const {
    if (IsCancelled()) Guard(reaction);
    if (!_state || _state->cancelled) return {};
    if (_state->parents.Empty()) return _state->reactions.Subscribe(std::move(reaction));
    // Parents do not keep a linked source, so those who listen to it must.
    return _state->reactions.Subscribe([keep = _state, reaction = std::move(reaction)] { reaction(); });
}

CancellationSource CancellationSource::Linked(std::initializer_list<CancellationToken> parents) {
    CancellationSource source;
    for (auto& parent : parents) {
        // The link captures a bare pointer, since the child owns the subscription. A parent that
        // is cancelled already cancels the child right here.
        if (parent.CanBeCancelled())
            source._state->parents += parent.Register([child = source._state.Get()] { child->Cancel(); });
    }
    return source;
}

void CancellationSource::Cancel() const {
    if (_state) _state->Cancel();
}

CancellationToken CancellationSource::Renew(std::initializer_list<CancellationToken> parents) {
    auto old = std::exchange(*this, Linked(parents));
    // Taken before the old source is cancelled, because a reaction may renew this one again.
    auto token = Token();
    old.Cancel();
    return token;
}

void CancellationSource::Dispose() const {
    if (_state) _state->parents.Dispose();
}

namespace {

// Owns itself until the task or the token, whichever is first, has had its say.
struct RelayNode : Detail::Waiter {
    AnyTask from, to;
    Subscription cancelling;

    void End() {
        // Both tasks are moved to locals, since the node is gone after the delete.
        AnyTask outcome = std::move(from), attached = std::move(to);
        delete this;
        auto& state = attached.State();
        state->error = outcome.Exception();
        if (outcome.Succeeded()) state->CopyValue(*outcome.State().Get());
        // When the token wins, its reaction has emptied `from`, so the outcome counts as
        // unfinished and becomes Cancelled.
        state->Finish(outcome.Finished() ? outcome.Status() : TaskStatus::Cancelled);
    }
};

} // namespace

// Expects a token that is not cancelled yet, as Attach ensures: otherwise Register would run the
// reaction at once and the node would be deleted before it is appended.
void Detail::Relay(const AnyTask& from, const AnyTask& to, const CancellationToken& token) {
    if (!from) throw Error("An empty task cannot be awaited");
    auto* node = new RelayNode;
    node->from = from;
    node->to = to;
    node->call = [](Waiter& self) { static_cast<RelayNode&>(self).End(); };
    node->cancelling = token.Register([node] {
        node->Unlink();
        node->from = {};
        node->End();
    });
    from.State()->waiters.Append(*node);
}

} // namespace Engine
