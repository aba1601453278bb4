#pragma once
#include "engine/core/Event.h"
#include "framework/mvs/BaseContext.h"

// The running contexts, each under its own class. Look-ups give empty when there is none. When the application
// quits, all are destroyed, the newest first.
namespace Orbel::Kit::MVS::Contexts {

Held<BaseContext> Get(const std::type_info& type);
template <class T> Held<T> Get() { return std::static_pointer_cast<T>(Get(typeid(T))); }

// Leaves one of the same class in its place, and starts nothing.
void Register(Held<BaseContext> context);
template <class T> Held<T> Add(Held<T> context) {
    Register(context);
    return context;
}

template <class T> Held<T> Start(bool bAutoCreate = false) {
    auto context = Get<T>();
    if (!context && bAutoCreate) context = Add(BaseContext::Create<T>());
    if (context) context->Start();
    return context;
}

// The context stays registered.
template <class T> void Destroy() {
    if (auto context = Get<T>()) context->Destroy();
}

// Keeps the registered object with its models and services, or makes one.
template <class T> Held<T> Restart() {
    Destroy<T>();
    return Start<T>(true);
}

// Unregisters the context's class and destroys the given one; false, doing nothing, when none was registered.
bool Remove(Held<BaseContext> context);

template <class C, class T> Held<T> GetModel(bool allowParent = false) {
    auto context = Get(typeid(C));
    return context ? context->GetModel<T>(allowParent) : nullptr;
}

template <class C, class T> Held<T> GetService(bool allowParent = false) {
    auto context = Get(typeid(C));
    return context ? context->GetService<T>(allowParent) : nullptr;
}

template <class C, class T> Held<T> GetCommand(CancellationToken token = {}) {
    auto context = Get(typeid(C));
    return context ? context->GetCommand<T>(std::move(token)) : nullptr;
}

// Raised when the application quits, while all contexts still run.
const Event<>& Quitting();

} // namespace Orbel::Kit::MVS::Contexts
