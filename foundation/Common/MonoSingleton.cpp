/*
 * Holds one component for each exact class and makes, replaces and destroys them. GetInstance
 * finds or creates a component but does not register it; MonoSingleton's Awake does that through
 * RecordInstance. The first use of the registry also arranges for DestroyAll to run at the Quit
 * stage.
 */
#include "foundation/Common/MonoSingleton.h"
#include "engine/core/OrderedMap.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"

namespace AOT::Common::MonoSingletons {
namespace {

using Registry = OrderedMap<const TypeInfo*, Ref<Component>>;

Registry& TheRegistry() {
    static auto& registry = *[] {
        frame.At(Stage::Quit).Subscribe(DestroyAll).Detach();
        // Never deleted, so it outlasts static destruction.
        return new Registry;
    }();
    return registry;
}

std::string ObjectName(const TypeInfo& type) { return "[" + type.Name() + "](Singleton)"; }

} // namespace

Ref<Component> Get(const TypeInfo& type) { return TheRegistry().ValueOr(&type).Get(); }

Ref<Component> GetInstance(const TypeInfo& type) {
    if (auto registered = Get(type)) return registered;
    // The registry knows exact classes only, so this search is what lets a derived component
    // answer for its base.
    for (auto& component : Scenes::FindAll<Component>(Search::IncludeInactive))
        if (DerivesFrom(component->Type().native, type.native)) return component;
    if (frame.ShuttingDown()) return nullptr;
    return SceneObject::Create(ObjectName(type))->Add(type);
}

Ref<Component> RecordInstance(Ref<Component> instance, bool overrideInstance) {
    auto& type = instance->Type();
    if (auto registered = Get(type)) {
        // Recording the same component again changes nothing, even with the override.
        if (registered == instance || !overrideInstance) return registered;
        Engine::Destroy(registered->Owner());
    }
    instance->Owner()->SetName(ObjectName(type));
    instance->Owner()->SurviveSceneLoads();
    return TheRegistry()[&type] = instance;
}

void Destroy(const TypeInfo& type) {
    auto component = Get(type);
    // The entry goes first, so that code run by the component's Destroy no longer finds it here.
    // Guard keeps a failure there from skipping the destruction of the object.
    TheRegistry().Remove(&type);
    if (auto* singleton = dynamic_cast<ISingleton*>(component.Get())) Guard([&] { singleton->Destroy(); });
    if (component) DestroyNow(component->Owner());
}

void DestroyAll() {
    for (auto* type : TheRegistry().Keys()) Destroy(*type);
}

} // namespace AOT::Common::MonoSingletons
