#pragma once
#include "engine/core/Subscription.h"
#include "engine/interop/HostValue.h"

namespace Engine {

// A class or an object on the host's side. Dropping it frees the reference.
class HostTarget {
public:
    virtual ~HostTarget() = default;
    virtual HostValue Call(std::string_view method, const HostValues& arguments, std::string_view resultType) = 0;
};

// Where the host's classes live: a JVM on a phone, a HostRegistry on a desktop. What fails raises HostError.
class HostRuntime {
public:
    virtual ~HostRuntime() = default;
    virtual std::shared_ptr<HostTarget> FindClass(const std::string& name) = 0;
    virtual std::shared_ptr<HostTarget> NewObject(const std::string& className) = 0;

    // Makes this the runtime behind HostClass and HostObject while the subscription lasts.
    Subscription Install();
    // Null when the program runs without a host.
    static HostRuntime* Current();
};

} // namespace Engine
