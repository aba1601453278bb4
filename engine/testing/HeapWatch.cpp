#include "engine/testing/HeapWatch.h"
#include <algorithm>
#include <mutex>
#include <sanitizer/allocator_interface.h>
#include <unordered_map>
#include <utility>

namespace Engine::Testing {

namespace {

// Never destroyed: the hooks cannot be removed, and run until the process is gone.
auto& mutex = *new std::mutex;
auto& sizes = *new std::unordered_map<const volatile void*, size_t>;
// Of all that stands in `sizes`, and the most that it has been.
int64_t bytes = 0, mostBytes = 0;
thread_local bool isWatched = false, isBookkeeping = false;

// The map's own allocations come to the hooks too, and are passed over.
template <class F> void Bookkeep(F change) {
    if (std::exchange(isBookkeeping, true)) return;
    {
        std::lock_guard lock(mutex);
        change();
    }
    isBookkeeping = false;
}

[[maybe_unused]] void OnAllocated(const volatile void* block, size_t size) {
    if (isWatched)
        Bookkeep([&] {
            sizes[block] = size;
            mostBytes = std::max(mostBytes, bytes += int64_t(size));
        });
}

[[maybe_unused]] void OnFreed(const volatile void* block) {
    Bookkeep([&] {
        if (auto found = sizes.extract(block)) bytes -= int64_t(found.mapped());
    });
}

} // namespace

HeapWatch::HeapWatch() {
#if __has_feature(address_sanitizer)
    [[maybe_unused]] static int installed = __sanitizer_install_malloc_and_free_hooks(OnAllocated, OnFreed);
#endif
    isWatched = true;
}

HeapWatch::~HeapWatch() {
    isWatched = false;
    Bookkeep([] {
        sizes.clear();
        bytes = mostBytes = 0;
    });
}

HeapWatch::Usage HeapWatch::Now() const {
    Usage usage;
    Bookkeep([&] { usage = {int64_t(sizes.size()), bytes}; });
    return usage;
}

int64_t HeapWatch::MostBytes() const {
    int64_t most = 0;
    Bookkeep([&] { most = mostBytes; });
    return most;
}

void HeapWatch::LookAway(const std::function<void()>& work) {
    bool wasWatched = std::exchange(isWatched, false);
    work();
    isWatched = wasWatched;
}

} // namespace Engine::Testing
