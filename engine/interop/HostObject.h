#pragma once
#include "engine/interop/HostRuntime.h"

namespace Engine {

// What HostClass and HostObject share. Copies refer to the same thing. Main thread only.
class HostHandle {
public:
    // The method is found by its name, the types of the arguments and R: Call<int>("getFollowStatus", "17").
    // Raises HostError when there is none, when it fails, and when the handle is empty.
    template <class R = void, class... A> R Call(std::string_view method, A&&... arguments) const {
        return CallWith(method, {HostValue(std::forward<A>(arguments))...}, HostTypeName<R>()).template As<R>();
    }
    HostValue CallWith(std::string_view method, const HostValues& arguments, std::string_view resultType) const;

    // Frees the reference and leaves the handle empty.
    void Release() { _target.reset(); }
    explicit operator bool() const { return bool(_target); }

protected:
    std::shared_ptr<HostTarget> _target;
};

// A class of the host, for its static methods.
class HostClass : public HostHandle {
public:
    HostClass() = default;
    // Raises HostError when there is no such class, or no host.
    explicit HostClass(const std::string& name);
};

// An object that lives in the host.
class HostObject : public HostHandle {
public:
    HostObject() = default;
    // Makes one, without arguments. Raises HostError when there is no such class, or no host.
    explicit HostObject(const std::string& className);
};

} // namespace Engine
