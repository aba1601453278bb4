/*
 * Files each function under one text key built from its name, argument types and result type, such
 * as "kind(int): String", and looks it up by the same text. Matching is therefore exact, with no
 * conversion between types. The map is sorted, so the overloads of a name lie side by side, which
 * the prefix search relies on.
 */
#include "engine/interop/HostMethods.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"

namespace Engine {
namespace {

std::string Signature(std::string_view name, const std::vector<std::string_view>& types, std::string_view result) {
    return Format("{}({}): {}", name, Join({types.begin(), types.end()}, ", "), result);
}

} // namespace

void HostMethods::Store(std::string_view name, const std::vector<std::string_view>& types, std::string_view resultType,
                        Body body) {
    _methods[Signature(name, types, resultType)] = std::make_shared<Body>(std::move(body));
}

bool HostMethods::Has(std::string_view name) const {
    // The bracket ends the name, so that asking for "get" does not match "getAll(int): int".
    auto start = std::string(name) + '(';
    auto first = _methods.lower_bound(start);
    return first != _methods.end() && first->first.starts_with(start);
}

HostValue HostMethods::Call(std::string_view owner, std::string_view name, const HostValues& arguments,
                            std::string_view resultType) const {
    std::vector<std::string_view> types;
    for (auto& argument : arguments) types.push_back(argument.TypeName());
    auto signature = Signature(name, types, resultType);

    auto found = _methods.find(signature);
    if (found == _methods.end()) {
        auto hint = Has(name) ? "; it has " + _methods.lower_bound(std::string(name) + '(')->first : "";
        throw HostError(Format("{} has no method {}{}", owner, signature, hint));
    }
    // This copy keeps the function alive if it replaces its own entry or destroys the table while
    // it runs.
    auto body = found->second;
    return (*body)(arguments);
}

} // namespace Engine
