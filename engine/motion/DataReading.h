#pragma once
#include "engine/core/Json.h"
#include <algorithm>

// For the readers of files that people write by hand, where a slip should be named rather than passed over.
namespace Engine::DataReading {

// Raises an Error for any other member.
void AllowOnly(const Json& object, std::initializer_list<std::string_view> keys);

// Calls `read` for each member, if there are any, and puts "kind 'name': " before its error.
void EachMember(const Json& object, std::string_view kind,
                const std::function<void(const std::string& name, const Json& value)>& read);

// None for null.
const Json::Array& ItemsOf(const Json& list);

template <class T> T ValueOr(const Json& value, T fallback) { return value.IsNull() ? fallback : value.As<T>(); }

// The place of the element with this `name`, or -1.
template <class T> int IndexOf(const std::vector<T>& all, std::string_view name) {
    auto found = std::ranges::find(all, name, &T::name);
    return found == all.end() ? -1 : int(found - all.begin());
}

// The place of the one with that name. Raises an Error when there is none.
template <class T> int Require(const std::vector<T>& all, const std::string& name, const std::string& kind) {
    int index = IndexOf(all, name);
    if (index < 0) throw Error("there is no " + kind + " '" + name + "'");
    return index;
}

} // namespace Engine::DataReading
