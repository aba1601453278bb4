#pragma once
#include <coroutine>
#include <exception>
#include <optional>
#include <utility>

namespace Engine {

enum class TaskStatus : unsigned char { Pending, Succeeded, Faulted, Cancelled };

// What tasks, sources and tokens are made of. Nothing outside this folder needs it.
namespace Detail {

// A pointer that counts in its target's `refs`: cheaper than shared_ptr, and for the main thread only.
template <class S> class Counted {
public:
    Counted(S* target = nullptr) : _target(target) {
        if (_target) ++_target->refs;
    }
    Counted(const Counted& other) : Counted(other._target) {}
    Counted(Counted&& other) noexcept : _target(std::exchange(other._target, nullptr)) {}
    Counted& operator=(Counted other) noexcept {
        std::swap(_target, other._target);
        return *this;
    }
    ~Counted() {
        if (_target && --_target->refs == 0) delete _target;
    }

    S* Get() const { return _target; }
    S* operator->() const { return _target; }
    explicit operator bool() const { return _target; }

private:
    S* _target;
};

// A node in a ring, which leaves the ring when it is destroyed. A lone node serves as the ring's head.
struct Link {
    Link* previous = this;
    Link* next = this;

    Link() = default;
    Link(const Link&) = delete;
    ~Link() { Unlink(); }

    bool Alone() const { return next == this; }
    void Unlink() {
        previous->next = next;
        next->previous = previous;
        previous = next = this;
    }
    void Append(Link& node) {
        node.previous = previous;
        node.next = this;
        previous = previous->next = &node;
    }
};

// Waits for a task: a coroutine to resume, or else a function to call.
struct Waiter : Link {
    std::coroutine_handle<> coroutine;
    void (*call)(Waiter&) = nullptr;
};

struct TaskState {
    unsigned refs = 0;
    TaskStatus status = TaskStatus::Pending;
    bool errorSeen = false;
    std::exception_ptr error;
    Link waiters;

    // Logs an error that nobody has seen.
    virtual ~TaskState();
    virtual void CopyValue(TaskState&) {}

    // Resumes all who wait, in order, inside this call. The caller holds a reference meanwhile.
    void Finish(TaskStatus how) noexcept { FinishButLast(how).resume(); }
    // Resumes all but the last, and hands that one back, so that a long chain of tasks does not grow the stack.
    std::coroutine_handle<> FinishButLast(TaskStatus how) noexcept;
    // Stores the error and answers the status that it stands for.
    TaskStatus SetError(std::exception_ptr raised) noexcept;
    [[noreturn]] void Raise();
};

template <class T> struct ValueState : TaskState {
    std::optional<T> value;

    void CopyValue(TaskState& from) override { value.emplace(static_cast<ValueState&>(from).Take()); }

    // The only one who still holds the task gets the value without a copy.
    T Take() {
        if (status != TaskStatus::Succeeded) Raise();
        if constexpr (std::is_copy_constructible_v<T>) {
            if (refs > 1) return *value;
        }
        return std::move(*value);
    }
};

template <> struct ValueState<void> : TaskState {
    void Take() {
        if (status != TaskStatus::Succeeded) Raise();
    }
};

} // namespace Detail

} // namespace Engine
