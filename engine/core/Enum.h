#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// ENUM(Mood, Calm, Angry = 5, Sad), at namespace scope: an enum class whose names are known in both directions.
// Values are decimal or hexadecimal literals. Names may be Chinese. Numbers without a name survive.
#define ENUM(Name, ...)                                                                                                \
    enum class Name : int { __VA_ARGS__ };                                                                             \
    [[maybe_unused]] inline const Engine::EnumTable& EnumTableOf(Name) {                                               \
        static const auto& table = *new Engine::EnumTable(#__VA_ARGS__);                                               \
        return table;                                                                                                  \
    }

namespace Engine {

enum class Case { Exact, Ignore };

class EnumTable {
public:
    struct Member {
        std::string_view name;
        int value;
    };

    explicit EnumTable(std::string_view declaration);
    const std::vector<Member>& Members() const { return _members; }
    // The first member's name with this value, else the number.
    std::string Name(int value) const;
    // A member's name, or any decimal number.
    std::optional<int> Parse(std::string_view text, Case letters) const;

private:
    std::vector<Member> _members;
};

template <class E>
concept NamedEnum = std::is_enum_v<E> && requires(E value) { EnumTableOf(value); };

template <NamedEnum E> std::string EnumName(E value) { return EnumTableOf(value).Name(int(value)); }

template <NamedEnum E> std::optional<E> ParseEnum(std::string_view text, Case letters = Case::Exact) {
    auto number = EnumTableOf(E{}).Parse(text, letters);
    return number ? std::optional(E(*number)) : std::nullopt;
}

// In the order of their declaration.
template <NamedEnum E> std::vector<E> EnumValues() {
    std::vector<E> values;
    for (auto& member : EnumTableOf(E{}).Members()) values.push_back(E(member.value));
    return values;
}

} // namespace Engine
