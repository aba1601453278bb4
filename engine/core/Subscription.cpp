#include "engine/core/Subscription.h"
#include "engine/core/Error.h"

namespace Engine {

Subscription& Subscription::operator=(Subscription&& other) noexcept {
    if (this == &other) return *this;
    // The old one ends last: its end may read or refill this field.
    Subscription old(std::exchange(_end, std::exchange(other._end, nullptr)));
    return *this;
}

void Subscription::Dispose() noexcept {
    if (auto end = std::exchange(_end, nullptr)) Guard(end);
}

} // namespace Engine
