#pragma once
#include "engine/core/Subscription.h"
#include <memory>

namespace Engine {

// One replaceable callback, which may replace, empty or destroy the slot while it runs.
template <class... A> class Slot {
    using Callback = std::function<void(A...)>;

public:
    Slot() = default;
    Slot(const Slot&) = delete;

    Slot& operator=(Callback callback) {
        _holder = nullptr;
        _callback = callback ? std::make_shared<Callback>(std::move(callback)) : nullptr;
        return *this;
    }

    // Sets the callback for as long as the subscription lasts; its end leaves a later holder's callback alone.
    Subscription Hold(Callback callback) {
        *this = std::move(callback);
        _holder = std::make_shared<Slot*>(this);
        return Subscription([holder = std::weak_ptr(_holder)] {
            if (auto slot = holder.lock()) (*slot)->Clear();
        });
    }

    void Clear() { *this = nullptr; }
    explicit operator bool() const { return bool(_callback); }

    // Does nothing when empty. The callback's error reaches the caller.
    void operator()(A... arguments) const {
        if (auto callback = _callback) (*callback)(std::forward<A>(arguments)...);
    }

    // Empties the slot, then calls what it held.
    void CallOnce(A... arguments) {
        auto callback = _callback;
        Clear();
        if (callback) (*callback)(std::forward<A>(arguments)...);
    }

private:
    std::shared_ptr<Callback> _callback;
    std::shared_ptr<Slot*> _holder;
};

} // namespace Engine
