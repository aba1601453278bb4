/*
 * Keeps one table of contexts for the whole process, made on first use. Making it also hooks the
 * frame's Close stage, which raises Quitting and then destroys the contexts.
 */
#include "framework/mvs/Contexts.h"
#include "engine/tasks/Frame.h"

namespace Orbel::Kit::MVS::Contexts {

namespace {

struct Registry {
    OrderedMap<std::type_index, Held<BaseContext>> contexts;
    Event<> quitting;

    void DestroyAll() {
        // Looks up the last entry afresh each round, so a context registered during a Destroy is
        // destroyed too.
        while (!contexts.empty()) {
            auto [type, newest] = contexts.At(contexts.size() - 1);
            Guard([&] { newest->Destroy(); });
            contexts.Remove(type);
        }
    }
};

Registry& TheRegistry() {
    // Never deleted, so it outlives any static object that still asks for it.
    static auto& registry = *[] {
        auto* made = new Registry;
        auto close = [made] {
            made->quitting();
            made->DestroyAll();
        };
        frame.At(Stage::Close).Subscribe(close).Detach();
        return made;
    }();
    return registry;
}

} // namespace

Held<BaseContext> Get(const std::type_info& type) { return TheRegistry().contexts.ValueOr(std::type_index(type)); }

void Register(Held<BaseContext> context) { TheRegistry().contexts.Add(typeid(*context), context); }

bool Remove(Held<BaseContext> context) {
    // Unregistered first, so Get no longer finds it during its OnDestroy.
    if (!TheRegistry().contexts.Remove(std::type_index(typeid(*context)))) return false;
    context->Destroy();
    return true;
}

const Event<>& Quitting() { return TheRegistry().quitting; }

} // namespace Orbel::Kit::MVS::Contexts
