#pragma once
#include "engine/core/ValueType.h"
#include <fmt/core.h>

namespace Engine {

namespace Detail {

template <class T> decltype(auto) Printable(const T& value) {
    if constexpr (NamedEnum<T>)
        return EnumName(value);
    else if constexpr (std::is_enum_v<T>)
        return int64_t(value);
    else if constexpr (HasFields<T>)
        return ToText(ValueTypeOf<T>(), &value);
    else
        return value;
}

std::string FormatWith(std::string_view pattern, fmt::format_args arguments);

} // namespace Detail

// Fills "{}" or "{0}" (also "{:.2f}", "{0:02}") with texts, numbers, enums by name and records, never by the locale.
// The pattern may come from a table; a broken one raises an Error.
template <class... A> std::string Format(std::string_view pattern, const A&... arguments) {
    return Detail::FormatWith(pattern, fmt::make_format_args(Detail::Printable(arguments)...));
}

} // namespace Engine
