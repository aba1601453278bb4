/*
 * Plays the host with tables of C++ functions. A target holds the registry's state weakly and
 * looks its class up by name on every call, so a removed class or a destroyed registry gives a
 * HostError and not a dangling reference. The call then chooses a table, is announced through
 * `calling`, and runs.
 */
#include "engine/interop/HostRegistry.h"
#include "engine/core/Format.h"

namespace Engine {

class HostRegistry::Target : public HostTarget {
public:
    Target(const std::shared_ptr<State>& state, std::string className, HostMethods Class::* methods)
        : _state(state), _className(std::move(className)), _methods(methods) {
        // Looking the class up here makes FindClass and NewObject fail at once for an unknown
        // name.
        auto& found = RequireClass(state.get());
        if (methods == &Class::objects && found.construct) found.construct(_own);
    }

    HostValue Call(std::string_view method, const HostValues& arguments, std::string_view resultType) override {
        // The lock keeps the tables alive until the call returns, even if the method destroys the
        // registry.
        auto state = _state.lock();
        auto& shared = RequireClass(state.get()).*_methods;
        // The choice goes by name alone: a shared get(int) hides an object's own get(String), and
        // get("x") then raises an error.
        auto& methods = shared.Has(method) ? shared : _own;
        state->calling({_className, std::string(method), arguments});
        try {
            return methods.Call(_className, method, arguments, resultType);
        } catch (const HostError&) {
            // Passed on as it is, so an error from a nested host call keeps its own message.
            throw;
        } catch (const std::exception& error) {
            throw HostError(Format("{}.{} failed: {}", _className, method, error.what()));
        }
    }

private:
    Class& RequireClass(State* state) const {
        // Tested before the lookup below, because operator[] would add the missing class.
        if (!state || !state->classes.contains(_className)) throw HostError("The host has no class " + _className);
        return state->classes[_className];
    }

    std::weak_ptr<State> _state;
    std::string _className;
    HostMethods Class::* _methods;
    HostMethods _own;
};

HostMethods& HostRegistry::Statics(const std::string& className) { return _state->classes[className].statics; }

HostMethods& HostRegistry::Objects(const std::string& className) { return _state->classes[className].objects; }

void HostRegistry::SetConstructor(const std::string& className, std::function<void(HostMethods&)> construct) {
    _state->classes[className].construct = std::move(construct);
}

void HostRegistry::Remove(const std::string& className) { _state->classes.erase(className); }

std::shared_ptr<HostTarget> HostRegistry::FindClass(const std::string& name) {
    return std::make_shared<Target>(_state, name, &Class::statics);
}

std::shared_ptr<HostTarget> HostRegistry::NewObject(const std::string& className) {
    return std::make_shared<Target>(_state, className, &Class::objects);
}

} // namespace Engine
