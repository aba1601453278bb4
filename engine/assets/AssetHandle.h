#pragma once
#include "engine/core/Event.h"
#include "engine/tasks/TaskSource.h"

namespace Engine {

class AssetPackage;

// One load of an asset. Copies are the same handle; it is released by Release or with its last copy. What it has
// handed out stays usable after that, and after its package is gone. A default-made handle holds nothing.
class AssetHandle {
public:
    AssetHandle() = default;

    // False for a default-made handle and a released one.
    explicit operator bool() const;
    // The address that was asked for; empty once released.
    const std::string& Address() const;
    // False only while it is loading.
    bool Done() const;
    bool Succeeded() const { return bool(Get()); }
    // Why it failed, which has been logged too.
    const std::string& ErrorText() const;

    // Empty while loading, after a failure or a release, and for an asset of another class.
    Held<Asset> Get() const;
    template <class T> Held<T> Get() const { return Get().As<T>(); }

    // Calls once, when the load has ended well or badly; at once when that is past, never after a release.
    Subscription OnCompleted(std::function<void(const AssetHandle&)> handler) const;
    // Resumes after those handlers, also for a failed load. A release cancels it.
    Task<> Completion() const;
    // Ends the load inside this call, handlers and all.
    void CompleteNow() const;

    // Harmless twice.
    void Release() const;

private:
    friend class AssetPackage;
    struct State;

    AssetHandle(std::weak_ptr<AssetPackage> package, std::string address, const std::type_info& type);
    // Completes in a later frame, once the tasks have ended.
    static Task<> CompleteAfter(std::weak_ptr<State> load, std::vector<AnyTask> tasks);
    explicit AssetHandle(std::shared_ptr<State> state) : _state(std::move(state)) {}

    std::shared_ptr<State> _state;
};

} // namespace Engine
