#pragma once
#include "engine/core/Enum.h"
#include "engine/core/Fields.h"
#include "engine/core/Shared.h"
#include <array>
#include <functional>
#include <span>

namespace Engine {

class Json;
struct ValueType;

struct Field {
    FieldName name;
    size_t offset;
    const ValueType* type;
    // The name's key, measured once.
    std::string_view key = name.key;

    void* In(void* record) const { return static_cast<char*>(record) + offset; }
    const void* In(const void* record) const { return static_cast<const char*>(record) + offset; }
};

// How a value of some C++ type is built. JSON, layouts and copies walk values through this, so that none of them
// has to be a template. Each kind fills only the members that name it.
struct ValueType {
    enum class Kind { Bool, Integer, Real, Text, Enum, Json, Record, List, Map, Optional, Asset, Reference };
    using Visit = std::function<void(const void* key, const void* value)>;

    bool IsUnsigned64() const { return size == sizeof(uint64_t) && !isSigned; }

    Kind kind;
    // The C++ type; for Asset and Reference, the class pointed at.
    const std::type_info* native;
    // Integer, Real, Enum: the size in bytes. List: the length of a std::array, else 0.
    size_t size = 0;
    bool isSigned = false;
    // Enum: its names, if it was declared with ENUM.
    const EnumTable* names = nullptr;
    // Record: its fields. Any record of the type serves as the sample from which their offsets are taken.
    std::span<const Field> (*fields)(const void* sample) = nullptr;

    // List, Map, Optional.
    const ValueType& (*element)() = nullptr;
    void (*clear)(void* container) = nullptr;
    // List, Optional: the number of elements and one of them. Asking for the one after the last appends it;
    // a std::array answers null then.
    size_t (*count)(const void* container) = nullptr;
    void* (*at)(void* container, size_t index) = nullptr;
    // List: makes room for so many elements; null for a std::array.
    void (*reserve)(void* list, size_t count) = nullptr;
    // Map: `insert` has `fillKey` write the key into a fresh one, and answers the place of its value. `append` does not
    // search: the map must be known not to hold the key.
    const ValueType& (*key)() = nullptr;
    void* (*insert)(void* map, const std::function<void(void* key)>& fillKey) = nullptr;
    void* (*append)(void* map, const std::function<void(void* key)>& fillKey) = nullptr;
    void (*each)(const void* map, const Visit& visit) = nullptr;

    // Asset, Reference. `point` answers false, and empties the field, for a target of another class.
    Shared* (*target)(const void* pointer) = nullptr;
    bool (*point)(void* pointer, Shared* target) = nullptr;
};

// Specialised for each family of types; a field of any other type does not compile.
template <class T> struct ValueTraits;

template <class T> const ValueType& ValueTypeOf() {
    static const ValueType type = ValueTraits<T>::Make();
    return type;
}

template <class T>
    requires std::is_arithmetic_v<T>
struct ValueTraits<T> {
    static ValueType Make() {
        using enum ValueType::Kind;
        auto kind = std::is_same_v<T, bool> ? Bool : std::is_integral_v<T> ? Integer : Real;
        return {.kind = kind, .native = &typeid(T), .size = sizeof(T), .isSigned = std::is_signed_v<T>};
    }
};

template <class T>
    requires std::is_enum_v<T>
struct ValueTraits<T> {
    static ValueType Make() {
        bool isSigned = std::is_signed_v<std::underlying_type_t<T>>;
        ValueType type{.kind = ValueType::Kind::Enum, .native = &typeid(T), .size = sizeof(T), .isSigned = isSigned};
        if constexpr (NamedEnum<T>) type.names = &EnumTableOf(T{});
        return type;
    }
};

template <> struct ValueTraits<std::string> {
    static ValueType Make() { return {.kind = ValueType::Kind::Text, .native = &typeid(std::string)}; }
};

template <> struct ValueTraits<Json> {
    static ValueType Make();
};

template <HasFields T> struct ValueTraits<T> {
    static_assert(ListsAllMembers<T>(), "FIELDS lacks a member, which would never be read or written");

    static ValueType Make() { return {.kind = ValueType::Kind::Record, .native = &typeid(T), .fields = Fields}; }

    static std::span<const Field> Fields(const void* sample) {
        static const auto& fields = *List(*static_cast<const T*>(sample));
        return fields;
    }

    static std::vector<Field>* List(const T& sample) {
        auto* fields = new std::vector<Field>;
        auto add = [&]<class F>(FieldName name, const F& field) {
            size_t offset = reinterpret_cast<const char*>(&field) - reinterpret_cast<const char*>(&sample);
            fields->push_back({name, offset, &ValueTypeOf<F>()});
        };
        T::EachField(add, sample);
        return fields;
    }
};

template <class E> struct ValueTraits<std::vector<E>> {
    static_assert(!std::is_same_v<E, bool>, "the elements of a vector<bool> have no addresses");
    using T = std::vector<E>;

    static ValueType Make() {
        return {.kind = ValueType::Kind::List,
                .native = &typeid(T),
                .element = ValueTypeOf<E>,
                .clear = [](void* list) { static_cast<T*>(list)->clear(); },
                .count = [](const void* list) { return static_cast<const T*>(list)->size(); },
                .at = [](void* list, size_t index) -> void* {
                    auto& all = *static_cast<T*>(list);
                    return index < all.size() ? &all[index] : &all.emplace_back();
                },
                .reserve = [](void* list, size_t count) { static_cast<T*>(list)->reserve(count); }};
    }
};

template <class E, size_t N> struct ValueTraits<std::array<E, N>> {
    using T = std::array<E, N>;

    static ValueType Make() {
        return {.kind = ValueType::Kind::List,
                .native = &typeid(T),
                .size = N,
                .element = ValueTypeOf<E>,
                .clear = [](void* list) { *static_cast<T*>(list) = {}; },
                .count = [](const void*) { return N; },
                .at = [](void* list, size_t index) -> void* {
                    return index < N ? &(*static_cast<T*>(list))[index] : nullptr;
                }};
    }
};

// OrderedMap and the standard maps.
template <class T>
    requires requires { typename T::mapped_type; }
struct ValueTraits<T> {
    static ValueType Make() {
        return {.kind = ValueType::Kind::Map,
                .native = &typeid(T),
                .element = ValueTypeOf<typename T::mapped_type>,
                .clear = [](void* map) { static_cast<T*>(map)->clear(); },
                .key = ValueTypeOf<typename T::key_type>,
                .insert = [](void* map, const std::function<void(void*)>& fillKey) -> void* {
                    typename T::key_type key{};
                    fillKey(&key);
                    return &(*static_cast<T*>(map))[key];
                },
                .append = [](void* map, const std::function<void(void*)>& fillKey) -> void* {
                    typename T::key_type key{};
                    fillKey(&key);
                    if constexpr (requires(T& ordered) { ordered.Append(key); })
                        return &static_cast<T*>(map)->Append(std::move(key));
                    else
                        return &(*static_cast<T*>(map))[key];
                },
                .each =
                    [](const void* map, const ValueType::Visit& visit) {
                        for (auto& [key, value] : *static_cast<const T*>(map)) visit(&key, &value);
                    }};
    }
};

namespace Detail {

template <class T, class E> ValueType OptionalType() {
    return {.kind = ValueType::Kind::Optional,
            .native = &typeid(T),
            .element = ValueTypeOf<E>,
            .clear = [](void* optional) { static_cast<T*>(optional)->reset(); },
            .count = [](const void* optional) -> size_t { return bool(*static_cast<const T*>(optional)); },
            .at = [](void* optional, size_t) -> void* {
                auto& holder = *static_cast<T*>(optional);
                if constexpr (std::is_same_v<T, std::optional<E>>) {
                    if (!holder) holder.emplace();
                } else if (!holder) {
                    holder = std::make_shared<E>();
                }
                return &*holder;
            }};
}

template <class T, class E> ValueType SharedType() {
    if constexpr (std::is_base_of_v<Asset, E>) {
        return {.kind = ValueType::Kind::Asset,
                .native = &typeid(E),
                .target = [](const void* pointer) -> Shared* { return static_cast<const T*>(pointer)->get(); },
                .point =
                    [](void* pointer, Shared* target) {
                        auto* asset = dynamic_cast<E*>(target);
                        *static_cast<T*>(pointer) = asset ? asset->Self() : nullptr;
                        return asset || !target;
                    }};
    } else {
        return OptionalType<T, E>();
    }
}

} // namespace Detail

template <class E> struct ValueTraits<std::optional<E>> {
    static ValueType Make() { return Detail::OptionalType<std::optional<E>, E>(); }
};

// A pointer to an asset, or to a record that several owners share.
template <class E> struct ValueTraits<std::shared_ptr<E>> {
    static ValueType Make() { return Detail::SharedType<std::shared_ptr<E>, E>(); }
};

template <class E> struct ValueTraits<Held<E>> {
    static ValueType Make() { return Detail::SharedType<Held<E>, E>(); }
};

// A value as one line for people: "Task { id = 3, tags = [a, b] }".
std::string ToText(const ValueType& type, const void* value);

// Integer and Enum values, whatever their size. WriteInteger answers false for a number that does not fit.
int64_t ReadInteger(const ValueType& type, const void* value);
bool WriteInteger(const ValueType& type, void* value, int64_t number);

} // namespace Engine
