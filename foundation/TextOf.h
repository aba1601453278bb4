#pragma once
#include "engine/core/Format.h"
#include "foundation/FoundationModule.h"

namespace AOT {

// "Class: message", and the place that raised it on a line of its own.
std::string ErrorText(const std::exception& error);
std::string ErrorText(const std::exception_ptr& error);

// Any value as text for people: what Format takes, errors, lists, maps, JSON and classes with a ToString.
// A pointer or optional stands for what it holds, and gives `absent` when it is empty.
template <class T> std::string TextOf(const T& value, std::string_view absent = "null") {
    if constexpr (std::is_null_pointer_v<T> || std::is_same_v<T, std::nullopt_t>)
        return std::string(absent);
    else if constexpr (std::is_pointer_v<T> && std::is_convertible_v<T, std::string_view>)
        return std::string(value ? value : absent);
    else if constexpr (std::is_convertible_v<const T&, std::string_view>)
        return std::string(std::string_view(value));
    else if constexpr (requires { ErrorText(value); })
        return ErrorText(value);
    else if constexpr (requires { value.ToString(); })
        return value.ToString();
    else if constexpr (requires { *value; })
        return value ? TextOf(*value, absent) : std::string(absent);
    else if constexpr (std::is_class_v<T>)
        return ToText(ValueTypeOf<T>(), &value);
    else
        return Format("{}", value);
}

} // namespace AOT
