#include "foundation/Common/Singleton.h"
#include "engine/io/OnNextReset.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/MainThread.h"
#include <mutex>

namespace AOT::Common::Singletons {
namespace {

struct Entry {
    std::shared_ptr<ISingleton> object;
    std::atomic<ISingleton*>* instance;
};

struct Registry {
    // Recursive, for constructors and Destroy reach other singletons.
    std::recursive_mutex mutex;
    std::vector<Entry> entries;
};

Registry& TheRegistry() {
    static auto& registry = *new Registry;
    return registry;
}

void DestroyAllAtShutdown() {
    // Only the main thread may subscribe to the frame.
    if (!MainThread::IsCurrent()) return OnNextReset(DestroyAll);
    static std::once_flag hooked;
    std::call_once(hooked, [] {
        // Reset takes those that the tear-down of the scene has asked for after Quit.
        for (auto stage : {Stage::Quit, Stage::Reset}) frame.At(stage).Subscribe(DestroyAll).Detach();
    });
}

} // namespace

ISingleton* Register(std::atomic<ISingleton*>& instance, std::shared_ptr<ISingleton> (*create)()) {
    auto& registry = TheRegistry();
    std::lock_guard lock(registry.mutex);
    if (!instance) {
        auto object = create();
        registry.entries.push_back({object, &instance});
        instance = object.get();
        DestroyAllAtShutdown();
    }
    return instance;
}

void DestroyAll() {
    auto& registry = TheRegistry();
    std::lock_guard lock(registry.mutex);
    for (size_t i = 0; i < registry.entries.size(); i++)
        Guard([object = registry.entries[i].object] { object->Destroy(); });
    auto destroyed = std::exchange(registry.entries, {});
    for (auto& entry : destroyed) *entry.instance = nullptr;
}

} // namespace AOT::Common::Singletons
