#pragma once
#include "engine/core/Error.h"
#include "foundation/FoundationModule.h"
#include <deque>
#include <functional>
#include <mutex>

namespace AOT::Common {

// Keeps objects that are costly to make for their next use. T is a value, a smart pointer or a Ref.
template <class T> class Pool {
public:
    using Allocator = std::function<T()>;
    // Readies an object for its next use, and says whether the pool may have it.
    using RecycleTest = std::function<bool(T&)>;

    // Holds at most the largest of `size`, `maxPoolSize` and 2 idle objects. Makes none ahead of time.
    Pool(int size, int maxPoolSize, Allocator allocator, RecycleTest willRecycle)
        : _allocator(std::move(allocator)),
          _willRecycle(std::move(willRecycle)),
          _maxPoolSize(std::max({size, maxPoolSize, 2})) {
        if (!_allocator || !_willRecycle) throw Error("allocator and destroyer must not nil.");
    }

    // The object that has been idle longest, else a new one.
    T Rent() {
        if (_idle.empty()) return _allocator();
        T item = std::move(_idle.front());
        _idle.pop_front();
        return item;
    }

    // False for an empty pointer, when the pool is full, and when the recycle test refuses.
    bool Return(T item) {
        if constexpr (requires { *item; }) {
            if (!item) return false;
        }
        if (_idle.size() >= _maxPoolSize || !_willRecycle(item)) return false;
        _idle.push_back(std::move(item));
        return true;
    }

private:
    std::deque<T> _idle;
    Allocator _allocator;
    RecycleTest _willRecycle;
    size_t _maxPoolSize;
};

// A pool for objects that threads share. The allocator and the recycle test run one at a time.
template <class T> class SafePool {
public:
    SafePool(int maxPoolSize, Pool<T>::Allocator allocator, Pool<T>::RecycleTest willRecycle)
        : _pool(0, maxPoolSize, Required(std::move(allocator)), Required(std::move(willRecycle))) {}

    T Rent() {
        std::lock_guard lock(_mutex);
        return _pool.Rent();
    }

    bool Return(T item) {
        std::lock_guard lock(_mutex);
        return _pool.Return(std::move(item));
    }

private:
    template <class F> static F Required(F function) {
        return function ? function : throw Error("allocator must not nil.");
    }

    std::recursive_mutex _mutex;
    Pool<T> _pool;
};

} // namespace AOT::Common
