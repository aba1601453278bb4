#pragma once
#include <functional>
#include <utility>
#include <vector>

namespace Engine {

// Keeps a handler, a timer or a registration going, and ends it when it is disposed, replaced or destroyed.
class [[nodiscard]] Subscription {
public:
    Subscription() = default;
    // Runs `end` once; also serves as a scope guard.
    explicit Subscription(std::function<void()> end) : _end(std::move(end)) {}
    Subscription(Subscription&& other) noexcept : _end(std::exchange(other._end, nullptr)) {}
    Subscription& operator=(Subscription&& other) noexcept;
    ~Subscription() { Dispose(); }

    // Harmless twice, and from inside the handler.
    void Dispose() noexcept;
    // Lets the handler go on for as long as its source lasts. It must not capture what may go sooner.
    void Detach() { _end = nullptr; }
    explicit operator bool() const { return bool(_end); }

private:
    std::function<void()> _end;
};

// Subscriptions that end together. More can be added after Dispose.
class Subscriptions {
public:
    void operator+=(Subscription subscription) { _all.push_back(std::move(subscription)); }
    void Dispose() { std::exchange(_all, {}); }
    bool Empty() const { return _all.empty(); }

private:
    std::vector<Subscription> _all;
};

} // namespace Engine
