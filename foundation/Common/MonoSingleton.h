#pragma once
#include "engine/scene/Component.h"
#include "foundation/Common/Singleton.h"

namespace AOT::Common {

// Keeps track of the component singletons, and destroys them when the application quits. Main thread only.
namespace MonoSingletons {

// The registered component of exactly this class, if it is still there.
Ref<Component> Get(const TypeInfo& type);
// That one, else one in the loaded scenes, active or not, else a new one. None is made while the engine shuts down.
Ref<Component> GetInstance(const TypeInfo& type);

// Registers the component under its own class, names its object "[Class](Singleton)" and lets it survive scene
// loads. One that is registered already stays, unless it is overridden. Answers the one that holds the place.
Ref<Component> RecordInstance(Ref<Component> instance, bool overrideInstance);

// Calls the component's Destroy if it is an ISingleton, then destroys its object inside the call.
void Destroy(const TypeInfo& type);
template <class T> void Destroy() { Destroy(TypeOf<T>()); }
void DestroyAll();

} // namespace MonoSingletons

// A component that exists once for the application's life. Overrides of Awake and OnDestroy call these first.
template <class T> class MonoSingleton : public Component {
public:
    // Found in the scenes or made on first use; absent once the engine's shutdown has taken it.
    static Ref<T> Instance() {
        if (!_instance) _instance = MonoSingletons::GetInstance(TypeOf<T>()).template As<T>();
        return _instance;
    }

    FIELDS(_overrideInstance)

protected:
    // A second one gives way: its object is destroyed.
    void Awake() override {
        _instance = MonoSingletons::RecordInstance(this, _overrideInstance).template As<T>();
        if (_instance.Get() != this) Engine::Destroy(Owner());
    }
    void OnDestroy() override {
        if (_instance.Reach() == this) _instance = nullptr;
    }

    static inline Ref<T> _instance;

private:
    // Makes this one replace a registered one instead of giving way to it.
    bool _overrideInstance = false;
};

} // namespace AOT::Common
