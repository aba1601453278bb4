#pragma once
#include <cstddef>
#include <type_traits>
#include <utility>

// FIELDS(a, b, c), in the public section of a class, lists its fields once for JSON, equality, log text, layouts
// and copies. Private fields may be listed. A derived class writes FIELDS_OF(Base, ...), or it loses the base's.
// A plain struct must list all of its members. One that keeps others beside them declares its constructor.
// A field with another key in JSON is written (member, "key"), or (member, "key", FieldUse::WriteOnly).
#define FIELDS(...) ENGINE_FIELDS(, __VA_ARGS__)
#define FIELDS_OF(Base, ...) ENGINE_FIELDS(Base::EachField(visit, self...);, __VA_ARGS__)

namespace Engine {

enum class FieldUse { ReadWrite, WriteOnly };

struct FieldName {
    const char* member;
    const char* key = member;
    FieldUse use = FieldUse::ReadWrite;
};

template <class T>
concept HasFields = requires { typename T::ListsItsFields; };

template <HasFields T> bool SameFields(const T& a, const T& b) {
    bool same = true;
    T::EachField([&](FieldName, const auto& x, const auto& y) { same = same && x == y; }, a, b);
    return same;
}

// Becomes whatever a struct T wants of its next member, but not its base.
template <class T> struct AnyMemberOf {
    template <class M>
        requires(!std::is_base_of_v<M, T>)
    operator M() const;
};

// False for a plain struct that has a member which its list lacks: it takes more values than there are fields.
template <HasFields T> consteval bool ListsAllMembers() {
    constexpr auto listed = [] {
        size_t count = 0;
        T::EachField([&](FieldName) { count++; });
        return count;
    }();
    return []<size_t... I>(std::index_sequence<I...>) {
        return !std::is_aggregate_v<T> || !requires { T{(void(I), AnyMemberOf<T>())...}; };
    }(std::make_index_sequence<listed + 1>());
}

} // namespace Engine

#define ENGINE_FIELDS(baseFields, ...)                                                                                 \
    using ListsItsFields = void;                                                                                       \
    template <class Visit, class... Record>                                                                            \
    static constexpr void EachField([[maybe_unused]] Visit&& visit, [[maybe_unused]] Record&... self) {                \
        baseFields ENGINE_EACH(ENGINE_FIELD, __VA_ARGS__)                                                              \
    }                                                                                                                  \
    template <class Record> bool operator==(this const Record& a, const Record& b) { return Engine::SameFields(a, b); }

#define ENGINE_FIELD(field) ENGINE_CALL(ENGINE_VISIT_FIELD, ENGINE_UNWRAP(field))
#define ENGINE_VISIT_FIELD(member, ...) visit(Engine::FieldName{#member __VA_OPT__(, ) __VA_ARGS__}, self.member...);

// Gives "a, b" for "(a, b)" and "a" for "a".
#define ENGINE_UNWRAP(x) ENGINE_DROP_MARK(ENGINE_MARK x)
#define ENGINE_MARK(...) ENGINE_MARK __VA_ARGS__
#define ENGINE_DROP_MARK(...) ENGINE_PASTE_MARK(__VA_ARGS__)
#define ENGINE_PASTE_MARK(...) ENGINE_DROPPED_##__VA_ARGS__
#define ENGINE_DROPPED_ENGINE_MARK
#define ENGINE_CALL(macro, ...) macro(__VA_ARGS__)

// Applies a macro to each of up to some 160 arguments.
#define ENGINE_EACH(macro, ...) __VA_OPT__(ENGINE_RESCAN(ENGINE_EACH_STEP(macro, __VA_ARGS__)))
#define ENGINE_EACH_STEP(macro, a, ...) macro(a) __VA_OPT__(ENGINE_EACH_SECOND(macro, __VA_ARGS__))
#define ENGINE_EACH_SECOND(macro, a, ...) macro(a) __VA_OPT__(ENGINE_EACH_AGAIN ENGINE_PARENS(macro, __VA_ARGS__))
#define ENGINE_EACH_AGAIN() ENGINE_EACH_STEP
#define ENGINE_PARENS ()
#define ENGINE_RESCAN(...) ENGINE_RESCAN3(ENGINE_RESCAN3(ENGINE_RESCAN3(ENGINE_RESCAN3(__VA_ARGS__))))
#define ENGINE_RESCAN3(...) ENGINE_RESCAN2(ENGINE_RESCAN2(ENGINE_RESCAN2(ENGINE_RESCAN2(__VA_ARGS__))))
#define ENGINE_RESCAN2(...) ENGINE_RESCAN1(ENGINE_RESCAN1(ENGINE_RESCAN1(ENGINE_RESCAN1(__VA_ARGS__))))
#define ENGINE_RESCAN1(...) __VA_ARGS__
