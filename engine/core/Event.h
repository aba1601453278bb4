#pragma once
#include "engine/core/Subscription.h"
#include <memory>

namespace Engine {

namespace Detail {

// What all events share, whatever their arguments: a handler gets a pointer that only its event understands.
class HandlerList {
public:
    HandlerList() = default;
    HandlerList(const HandlerList&) = delete;
    ~HandlerList() { Clear(); }

    Subscription Add(std::function<void(void*)> handler);
    void Call(void* arguments) const;
    void Clear();
    size_t Count() const;

private:
    struct State;
    std::shared_ptr<State> _state;
};

} // namespace Detail

// An ordered list of handlers, for the main thread. It may be changed, emptied or destroyed while it calls:
// a handler added meanwhile waits for the next call, a removed one is not called any more.
template <class... A> class Event {
public:
    // Const, so that a const Event& lets others listen without letting them raise it.
    Subscription Subscribe(std::function<void(A...)> handler) const {
        return _handlers.Add([handler = std::move(handler)](void* arguments) {
            std::apply(handler, *static_cast<std::tuple<A&...>*>(arguments));
        });
    }

    // A handler's error is logged, and the next handler runs.
    void operator()(A... arguments) {
        std::tuple<A&...> packed(arguments...);
        _handlers.Call(&packed);
    }

    void Clear() { _handlers.Clear(); }
    size_t Count() const { return _handlers.Count(); }

private:
    mutable Detail::HandlerList _handlers;
};

} // namespace Engine
