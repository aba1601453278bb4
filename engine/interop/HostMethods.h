#pragma once
#include "engine/interop/HostValue.h"
#include <functional>
#include <map>

namespace Engine {

// C++ functions that are found as the host finds methods: by name and argument types.
class HostMethods {
public:
    // The function's parameters and result give the method's types. It replaces a method with the same ones.
    template <class F> void Add(std::string_view name, F function) {
        AddTyped(name, std::move(function), static_cast<decltype(std::function(function))*>(nullptr));
    }
    // A member function of an object that outlives these methods.
    template <class T, class R, class... A> void Add(std::string_view name, T* object, R (T::*member)(A...)) {
        Add(name, [object, member](A... arguments) { return (object->*member)(std::forward<A>(arguments)...); });
    }

    // Raises HostError, which names `owner`, when no method fits. The method may change or destroy this table.
    HostValue Call(std::string_view owner, std::string_view name, const HostValues& arguments,
                   std::string_view resultType) const;
    bool Has(std::string_view name) const;

private:
    using Body = std::function<HostValue(const HostValues&)>;

    template <class F, class R, class... A> void AddTyped(std::string_view name, F function, std::function<R(A...)>*) {
        auto body = [function = std::move(function)](const HostValues& values) mutable -> HostValue {
            return [&]<size_t... I>(std::index_sequence<I...>) -> HostValue {
                if constexpr (std::is_void_v<R>)
                    return function(values[I].As<std::decay_t<A>>()...), HostValue();
                else
                    return function(values[I].As<std::decay_t<A>>()...);
            }(std::index_sequence_for<A...>());
        };
        Store(name, {HostTypeName<std::decay_t<A>>()...}, HostTypeName<R>(), std::move(body));
    }
    void Store(std::string_view name, const std::vector<std::string_view>& types, std::string_view resultType,
               Body body);

    // By signature: "getFollowStatus(String): int".
    std::map<std::string, std::shared_ptr<Body>> _methods;
};

} // namespace Engine
