/*
 * Lets functions that return a Task be coroutines, and rejects at compile time parameters that
 * could dangle while they wait. The promise creates the task's state, starts the body at once,
 * stores its value or error there and leaves through a final suspension. It also keeps a Shared
 * object alive for a member coroutine.
 */
#pragma once
#include "engine/core/Shared.h"
#include "engine/tasks/TaskState.h"
#include <string_view>

namespace Engine {

template <class T> class Task;

// How many coroutines have started and not ended.
int RunningCoroutines();

namespace Detail {

inline int runningCoroutines = 0;
[[noreturn]] void ThrowUnshared();

class PromiseBase {
public:
    // Receives the coroutine's parameters, for a member function with the object first.
    template <class... A> explicit PromiseBase(A&... parameters) {
        ++runningCoroutines;
        KeepObject(parameters...);
    }
    ~PromiseBase() { --runningCoroutines; }

    // Raising here fails the task, not the call.
    struct Start : std::suspend_never {
        bool unshared;
        // Runs as part of the coroutine body, after the task was made, so the throw reaches
        // unhandled_exception.
        void await_resume() const {
            if (unshared) ThrowUnshared();
        }
    };
    Start initial_suspend() const noexcept { return {{}, _unshared}; }

    // The frame, its parameters and the object it kept are gone before those who wait go on.
    struct End : std::suspend_always {
        template <class P> std::coroutine_handle<> await_suspend(std::coroutine_handle<P> frame) const noexcept {
            return Leave(frame.promise(), frame);
        }
    };
    End final_suspend() const noexcept { return {}; }

    // Keeps the status that SetError answers, in place of the initial Succeeded.
    void unhandled_exception() noexcept { _result = _state->SetError(std::current_exception()); }

protected:
    Counted<TaskState> _state;

private:
    static std::coroutine_handle<> Leave(PromiseBase& promise, std::coroutine_handle<> frame) noexcept;

    void KeepObject() {}
    template <class First, class... Rest> void KeepObject(First& first, Rest&...) {
        if constexpr (std::is_base_of_v<Shared, First>) {
            // Comes out empty when no shared_ptr owns the object, for instance one on the stack.
            // The flag then makes the start throw.
            _object = first.weak_from_this().lock();
            _unshared = !_object;
        }
    }

    // Holds the object for as long as the coroutine frame exists.
    std::shared_ptr<const Shared> _object;
    bool _unshared = false;
    TaskStatus _result = TaskStatus::Succeeded;
};

template <class T> struct Promise : PromiseBase {
    using PromiseBase::PromiseBase;
    // The state is made here, before the body starts, so return_value can rely on its type.
    Task<T> get_return_object() { return Task<T>(_state = new ValueState<T>); }
    void return_value(T value) { static_cast<ValueState<T>*>(_state.Get())->value.emplace(std::move(value)); }
};

template <> struct Promise<void> : PromiseBase {
    using PromiseBase::PromiseBase;
    Task<void> get_return_object();
    void return_void() const noexcept {}
};

// A lambda that is not written with (this auto) shows up as a reference to a class that is not complete yet.
template <class A> constexpr bool StaysAlive() {
    // A plain value lives in the coroutine frame, but a string_view copied there still points at
    // outside text.
    if constexpr (!std::is_reference_v<A>)
        return !std::is_same_v<A, std::string_view>;
    else if constexpr (!requires { sizeof(std::remove_reference_t<A>); })
        return false;
    else
        return std::is_base_of_v<Shared, std::remove_cvref_t<A>>;
}

template <class... A> struct CheckedParameters {};
template <class First, class... Rest> struct CheckedParameters<First, Rest...> {
    // The first parameter may be a reference to a Shared object, as a member coroutine's own
    // object is.
    static_assert(StaysAlive<First>(), "nothing keeps this alive while the coroutine waits: a member coroutine needs "
                                       "a Shared class, a lambda needs (this auto), parameters are values");
    // Later parameters may not be references at all, so a coroutine taking (int, Shared&) does not
    // compile.
    static_assert(((!std::is_reference_v<Rest> && StaysAlive<Rest>()) && ...),
                  "the parameters of a coroutine are values: no references, no string_view");
};

} // namespace Detail

} // namespace Engine

// Inheriting the checks makes the compiler evaluate them for each signature that is used as a
// coroutine.
template <class T, class... A>
struct std::coroutine_traits<Engine::Task<T>, A...> : Engine::Detail::CheckedParameters<A...> {
    using promise_type = Engine::Detail::Promise<T>;
};
