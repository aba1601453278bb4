#pragma once
#include <cstdint>
#include <functional>

namespace Engine::Testing {

// Counts what the thread that made it has allocated since, and nobody has freed. Unlike AllocatedBytes it does not see
// the buffers and open connections of other threads, so it can tell a leak of a few bytes. One at a time.
class HeapWatch {
public:
    struct Usage {
        int64_t blocks = 0, bytes = 0;
    };

    // It needs the address sanitizer; without that it counts nothing.
    static constexpr bool Works = __has_feature(address_sanitizer);

    HeapWatch();
    HeapWatch(const HeapWatch&) = delete;
    ~HeapWatch();

    Usage Now() const;
    // The most that it has been at any moment.
    int64_t MostBytes() const;
    // What is allocated meanwhile never counts: a graphics driver keeps memory of its own.
    static void LookAway(const std::function<void()>& work);
};

} // namespace Engine::Testing
