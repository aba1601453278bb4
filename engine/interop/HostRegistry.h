#pragma once
#include "engine/core/Event.h"
#include "engine/interop/HostMethods.h"
#include "engine/interop/HostRuntime.h"

namespace Engine {

struct HostCall {
    std::string className;
    std::string method;
    HostValues arguments;
};

// Host classes written in C++:
//     HostRegistry host;
//     host.Statics("com.example.Loader").Add("isReady", [](std::string name) { return true; });
//     auto installed = host.Install();
// Handles that outlive it, or their class, raise HostError when they are called.
class HostRegistry : public HostRuntime {
public:
    // The static methods of a class, and those that all its objects share. Either adds the class when it is new.
    HostMethods& Statics(const std::string& className);
    HostMethods& Objects(const std::string& className);
    // For objects with a state of their own: gives each new one its methods. Shared ones of the same name go first.
    void SetConstructor(const std::string& className, std::function<void(HostMethods&)> construct);
    void Remove(const std::string& className);

    // Raised before each call, also one that no method fits. A handler may not change the registry.
    const Event<const HostCall&>& Calling() const { return _state->calling; }

    std::shared_ptr<HostTarget> FindClass(const std::string& name) override;
    std::shared_ptr<HostTarget> NewObject(const std::string& className) override;

private:
    class Target;
    struct Class {
        HostMethods statics, objects;
        std::function<void(HostMethods&)> construct;
    };
    struct State {
        std::map<std::string, Class> classes;
        Event<const HostCall&> calling;
    };

    std::shared_ptr<State> _state = std::make_shared<State>();
};

} // namespace Engine
