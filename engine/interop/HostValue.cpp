/*
 * Works out the type name and the readable text of whichever alternative a value holds. The type
 * name becomes part of the key by which HostMethods finds a function, so it depends on the C++
 * type and, for a proxy, on the interface it was created with.
 */
#include "engine/interop/HostValue.h"
#include "engine/core/Format.h"
#include "engine/interop/HostProxy.h"

namespace Engine {

HostValue::HostValue(std::shared_ptr<HostProxy> proxy) {
    // TypeName and Describe dereference the proxy without a check, so null has to be refused here.
    if (!proxy) throw HostError("A null proxy has no type to find a host method by");
    _value = std::move(proxy);
}

std::string_view HostValue::TypeName() const {
    return std::visit(
        []<class T>(const T& value) -> std::string_view {
            if constexpr (std::is_same_v<T, std::monostate>)
                return HostTypeName<void>();
            else if constexpr (std::is_same_v<T, std::shared_ptr<HostProxy>>)
                return value->InterfaceName();
            else
                return HostTypeName<T>();
        },
        _value);
}

std::string HostValue::Describe() const {
    struct Describer {
        std::string operator()(std::monostate) { return "void"; }
        std::string operator()(bool value) { return value ? "true" : "false"; }
        std::string operator()(int value) { return Format("{}", value); }
        std::string operator()(int64_t value) { return Format("{}L", value); }
        std::string operator()(float value) { return Format("{}f", value); }
        std::string operator()(std::optional<int> value) { return value ? Format("{}", *value) : "null"; }
        std::string operator()(const Text& text) { return text ? '"' + *text + '"' : "null"; }
        std::string operator()(const std::shared_ptr<HostProxy>& proxy) {
            // In "test.IListener" the last dot is at 4, so the text from 5 on is kept. Without a
            // dot, rfind gives npos, adding 1 wraps to 0, and the whole name stays.
            auto& name = proxy->InterfaceName();
            return '<' + name.substr(name.rfind('.') + 1) + '>';
        }
    };
    return std::visit(Describer(), _value);
}

} // namespace Engine
