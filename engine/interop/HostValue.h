#pragma once
#include "engine/core/Error.h"
#include <cstdint>
#include <memory>
#include <optional>
#include <variant>
#include <vector>

namespace Engine {

class HostProxy;

// A host class or method does not exist, or the method has failed.
class HostError : public Error {
public:
    using Error::Error;
};

// The host's name for the type that a C++ type travels as. A callback is a class with the name of its `Interface`.
template <class T> constexpr std::string_view HostTypeName() {
    using std::is_same_v;
    if constexpr (is_same_v<T, void>)
        return "void";
    else if constexpr (is_same_v<T, bool>)
        return "boolean";
    else if constexpr (is_same_v<T, int>)
        return "int";
    else if constexpr (is_same_v<T, int64_t>)
        return "long";
    else if constexpr (is_same_v<T, float>)
        return "float";
    else if constexpr (is_same_v<T, std::optional<int>>)
        return "Integer";
    else if constexpr (is_same_v<T, std::string> || is_same_v<T, std::optional<std::string>>)
        return "String";
    else
        return T::Interface;
}

// An argument or a result on its way to or from the host. The C++ type decides the host's: 5 is an int and
// int64_t(5) a long; an optional text may be null, and an optional int is a boxed Integer.
class HostValue {
public:
    HostValue() = default;
    template <class T>
        requires std::is_arithmetic_v<T>
    HostValue(T number) : _value(std::in_place_type<T>, number) {}
    HostValue(std::optional<int> boxed) : _value(boxed) {}
    HostValue(const char* text) : HostValue(std::string(text)) {}
    HostValue(std::string text) : _value(Text(std::move(text))) {}
    HostValue(std::optional<std::string> text) : _value(std::move(text)) {}
    // Never null.
    HostValue(std::shared_ptr<HostProxy> proxy);

    std::string_view TypeName() const;
    bool IsProxy() const { return std::holds_alternative<std::shared_ptr<HostProxy>>(_value); }
    // For people: 5, 5L, true, "text", null, <IListener>.
    std::string Describe() const;

    // T must be of this value's type. A null text read as std::string is empty.
    template <class T> T As() const {
        if constexpr (std::is_same_v<T, std::string>)
            return std::get<Text>(_value).value_or("");
        else if constexpr (requires { T::Interface; })
            return T{std::get<std::shared_ptr<HostProxy>>(_value)};
        else if constexpr (!std::is_void_v<T>)
            return std::get<T>(_value);
    }

    bool operator==(const HostValue&) const = default;

private:
    using Text = std::optional<std::string>;
    std::variant<std::monostate, bool, int, int64_t, float, std::optional<int>, Text, std::shared_ptr<HostProxy>>
        _value;
};

using HostValues = std::vector<HostValue>;

} // namespace Engine
