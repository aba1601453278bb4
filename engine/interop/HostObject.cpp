/*
 * Binds a handle to a class or object of the runtime that is current when the handle is made;
 * later calls go straight to that target, even if another runtime has been installed since.
 */
#include "engine/interop/HostObject.h"
#include "engine/core/Format.h"

namespace Engine {
namespace {

HostRuntime& RuntimeFor(const std::string& className) {
    if (!HostRuntime::Current()) throw HostError(Format("There is no host to have the class {}", className));
    return *HostRuntime::Current();
}

} // namespace

HostValue HostHandle::CallWith(std::string_view method, const HostValues& arguments,
                               std::string_view resultType) const {
    // A callback that the host makes at once may release this handle.
    auto target = _target;
    // Default-made and released handles both end here, so the target itself needs no check for
    // them.
    if (!target) throw HostError(Format("{} was called on an empty host handle", method));
    return target->Call(method, arguments, resultType);
}

HostClass::HostClass(const std::string& name) { _target = RuntimeFor(name).FindClass(name); }

HostObject::HostObject(const std::string& className) { _target = RuntimeFor(className).NewObject(className); }

} // namespace Engine
