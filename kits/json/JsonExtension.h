#pragma once
#include "engine/core/Json.h"

// JSON for save data and host payloads, where "nothing" is written as the empty text.
namespace Orbel::Kit::JsonExtension {

std::string ToJsonString(const Engine::ValueType& type, const void* value, bool isFormat);

// Empty for an empty optional or pointer, and for a number, flag or record that equals its default. A record in an
// optional or behind a pointer is always written, as are texts, lists and maps.
template <class T> std::string ToJsonString(const T& value, bool isFormat = false) {
    if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T> || Engine::HasFields<T>) {
        if (value == T{}) return {};
    }
    return ToJsonString(Engine::ValueTypeOf<T>(), &value, isFormat);
}

// The default value for an empty text. Raises a JsonError for a text that is malformed or does not fit.
template <class T> T ToObject(std::string_view text) { return text.empty() ? T{} : Engine::ReadJson<T>(text); }

} // namespace Orbel::Kit::JsonExtension
