#pragma once
#include "engine/core/ValueType.h"

namespace Engine {

namespace Detail {
// For each slot, twice the number of objects that have had it; odd from Destroy until the object has left.
inline uint32_t* generations = nullptr;
} // namespace Detail

// What a Ref can point at: scene objects and components.
class Object : public Shared {
public:
    Object();
    Object(const Object&) = delete;
    ~Object() override { Leave(); }

    // True from the call of Destroy on.
    bool IsDestroyed() const { return Detail::generations[_slot] != _generation; }
    // Never the same for two objects.
    int64_t InstanceId() const { return int64_t(_generation) << 32 | _slot; }

protected:
    void MarkDestroyed();
    void Leave();
    bool HasLeft() const { return (Detail::generations[_slot] & ~1u) != _generation; }

private:
    template <class> friend class Ref;
    uint32_t _slot, _generation;
};

// A reference to a scene object, a component or an interface of one, which the scene owns. It tests false from
// Destroy on; -> works until the destroy hooks have run, and then raises MissingReference.
template <class T> class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : _target(target) {
        if (!target) return;
        auto& object = dynamic_cast<const Object&>(*target);
        _slot = object._slot;
        _generation = object._generation;
    }
    template <class U>
        requires std::is_convertible_v<U*, T*>
    Ref(const Ref<U>& other) : Ref(static_cast<T*>(other.Reach())) {}

    explicit operator bool() const { return _target && Detail::generations[_slot] == _generation; }
    T* operator->() const {
        T* target = Reach();
        if (!target) ThrowMissing(typeid(T*));
        return target;
    }
    T& operator*() const { return *operator->(); }
    // Null from Destroy on. Do not keep it across a wait.
    T* Get() const { return *this ? _target : nullptr; }
    // Null only once -> would raise: for tear-down code.
    T* Reach() const { return _target && (Detail::generations[_slot] & ~1u) == _generation ? _target : nullptr; }
    // Tells a reference whose object is gone from one that never had any.
    bool WasSet() const { return _target; }

    // The object as another class or interface; absent when it is none.
    template <class U> Ref<U> As() const { return dynamic_cast<U*>(Reach()); }

    // By identity while the objects can be reached; all that are gone are equal.
    bool operator==(const Ref& other) const { return Reach() == other.Reach(); }
    bool operator==(std::nullptr_t) const { return !*this; }

private:
    T* _target = nullptr;
    uint32_t _slot = 0, _generation = 0;
};

template <class T> struct ValueTraits<Ref<T>> {
    static ValueType Make() {
        return {.kind = ValueType::Kind::Reference,
                .native = &typeid(T),
                .target = [](const void* ref) { return dynamic_cast<Shared*>(static_cast<const Ref<T>*>(ref)->Get()); },
                .point =
                    [](void* ref, Shared* target) {
                        auto* typed = dynamic_cast<T*>(target);
                        *static_cast<Ref<T>*>(ref) = typed;
                        return typed || !target;
                    }};
    }
};

} // namespace Engine
