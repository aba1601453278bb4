/*
 * Builds the table behind an ENUM from the text of its declaration, and looks names and values up
 * in it. The constructor repeats the compiler's numbering; Name and Parse then search the members
 * in order. Member names are views into the declaration, so that text must outlive the table, as
 * the macro's string literal does.
 */
#include "engine/core/Enum.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include <charconv>

namespace Engine {

namespace {

int ParseLiteral(std::string_view literal) {
    if (auto decimal = ParseInt(literal)) return *decimal;
    int value = 0;
    auto* end = literal.data() + literal.size();
    if (literal.starts_with("0x") && std::from_chars(literal.data() + 2, end, value, 16).ptr == end) return value;
    throw Error(Format("The value '{}' of an ENUM is not a decimal or hexadecimal literal", literal));
}

} // namespace

EnumTable::EnumTable(std::string_view declaration) {
    // Wider than int, so that counting on after the largest int does not overflow.
    int64_t next = 0;
    while (!Trim(declaration).empty()) {
        auto member = declaration.substr(0, declaration.find(','));
        declaration.remove_prefix(std::min(member.size() + 1, declaration.size()));
        size_t equals = member.find('=');
        // A member without a value takes the previous one plus 1: "Calm, Angry = 5, Sad" gives 0,
        // 5 and 6.
        if (equals != member.npos) next = ParseLiteral(Trim(member.substr(equals + 1)));
        _members.push_back({Trim(member.substr(0, equals)), int(next++)});
    }
}

std::string EnumTable::Name(int value) const {
    for (auto& member : _members)
        if (member.value == value) return std::string(member.name);
    return std::to_string(value);
}

std::optional<int> EnumTable::Parse(std::string_view text, Case letters) const {
    text = Trim(text);
    for (auto& member : _members)
        if (member.name == text) return member.value;
    // Only after the exact search, so that names differing just in case still find their own
    // member.
    if (letters == Case::Ignore) {
        for (auto& member : _members)
            if (EqualsIgnoringCase(member.name, text)) return member.value;
    }
    return ParseInt(text);
}

} // namespace Engine
