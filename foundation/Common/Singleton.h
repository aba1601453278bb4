#pragma once
#include "engine/core/Shared.h"
#include "foundation/FoundationModule.h"
#include <atomic>

namespace AOT::Common {

class ISingleton {
public:
    virtual ~ISingleton() = default;
    virtual void Destroy() = 0;
};

// Owns the plain singletons until the application quits. Any thread may ask for one.
namespace Singletons {

// Makes and registers the object unless `instance` has it by now; empties `instance` again in DestroyAll.
ISingleton* Register(std::atomic<ISingleton*>& instance, std::shared_ptr<ISingleton> (*create)());

// The one T, made on first use.
template <class T> T* GetSingleton() {
    static std::atomic<ISingleton*> instance;
    if (auto* known = instance.load()) return static_cast<T*>(known);
    return static_cast<T*>(Register(instance, []() -> std::shared_ptr<ISingleton> { return std::make_shared<T>(); }));
}

// Calls Destroy on each, also on those that are made meanwhile, and then lets them all go.
void DestroyAll();

} // namespace Singletons

// A plain object that exists once: class Languages : public Singleton<Languages>.
template <class T> class Singleton : public Shared, public ISingleton {
public:
    static T* Instance() { return Singletons::GetSingleton<T>(); }

    // The object stays: Instance goes on giving it, in the state that OnDestroy left.
    void Destroy() final { OnDestroy(); }

protected:
    virtual void OnDestroy() = 0;
};

} // namespace AOT::Common
