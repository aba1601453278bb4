#pragma once
#include "engine/core/ValueType.h"

namespace Engine {

// "ToastView" and "GameLauncher.ToastView". For an object's own class: TypeName(typeid(*this)).
const std::string& TypeName(const std::type_info& type);
const std::string& FullTypeName(const std::type_info& type);

// True for the class itself, its bases and its interfaces.
bool DerivesFrom(const std::type_info& type, const std::type_info& base);

// A class as a value. There is one for each class: its address serves as a key.
struct TypeInfo {
    const std::type_info& native;
    // Null unless the class is Shared and can be made without arguments.
    std::shared_ptr<Shared> (*create)() = nullptr;
    // Null unless the class lists FIELDS. Both take the addresses of whole objects: dynamic_cast<void*>.
    const ValueType* record = nullptr;
    void (*copyFields)(void* to, const void* from) = nullptr;

    const std::string& Name() const { return TypeName(native); }
    const std::string& FullName() const { return FullTypeName(native); }
    template <class Base> bool DerivesFrom() const { return Engine::DerivesFrom(native, typeid(Base)); }

    // A new object; raises an Error when the class cannot be made or is no Base.
    template <class Base = Shared> Held<Base> Create() const {
        return std::dynamic_pointer_cast<Base>(CreateAs(typeid(Base)));
    }
    std::shared_ptr<Shared> CreateAs(const std::type_info& base) const;

    bool operator==(const TypeInfo& other) const { return this == &other; }
};

template <class T> const TypeInfo& TypeOf() {
    static const TypeInfo info = [] {
        TypeInfo made{typeid(T)};
        if constexpr (std::is_base_of_v<Shared, T> && std::is_default_constructible_v<T>) {
            // Through the base, so that each class does not bring its own shared_ptr machinery along.
            made.create = [] { return std::shared_ptr<Shared>(static_cast<Shared*>(new T)); };
        }
        if constexpr (HasFields<T>) {
            made.record = &ValueTypeOf<T>();
            made.copyFields = [](void* to, const void* from) {
                auto assign = [](FieldName, auto& target, const auto& source) { target = source; };
                T::EachField(assign, *static_cast<T*>(to), *static_cast<const T*>(from));
            };
        }
        return made;
    }();
    return info;
}

} // namespace Engine
