#pragma once
#include "engine/core/OrderedMap.h"
#include "framework/mvs/ContextItem.h"
#include "framework/mvs/ICommand.h"
#include <typeindex>

namespace Orbel::Kit::MVS {

// A scope: it owns models and services by type, makes commands, and cancels their work when it ends.
class BaseContext : public Shared {
public:
    static constexpr int STATUS_STARTED = 1, STATUS_DESTROYED = 2;

    // The only way to make a context. OnCreate runs inside the call, before the parent is set.
    template <class T, class... A> static Held<T> Create(Held<BaseContext> parent = {}, A&&... arguments) {
        Held<T> context = std::make_shared<T>(std::forward<A>(arguments)...);
        static_cast<BaseContext&>(*context).FinishCreation(std::move(parent));
        return context;
    }
    static Held<BaseContext> Create(const TypeInfo& type, Held<BaseContext> parent = {});

    const std::string& Name() const { return TypeName(typeid(*this)); }
    // It keeps its parent alive, so a parent that holds a child lets go of it when it is destroyed.
    Held<BaseContext> Parent() const { return _parent; }
    // 0 until the first start.
    int Status() const { return _status; }
    // There from Start until Destroy.
    const std::optional<CancellationSource>& Cancellation() const { return _cancellation; }
    // That source's token, else one that is never cancelled.
    CancellationToken Token() const { return _cancellation ? _cancellation->Token() : CancellationToken(); }

    // Starts the services, the models, then the context itself. An item's error is logged and stops nothing.
    void Start();
    // Cancels the commands, then ends the models, the services and the context itself. It can be started again.
    void Destroy();

    // False, changing nothing, when the key is taken. In a started context the item starts inside the call.
    bool AddModel(const std::type_info& key, Held<BaseModel> model) { return Add(_models, key, model); }
    bool AddModel(Held<BaseModel> model) { return AddModel(typeid(*model), model); }
    bool AddService(const std::type_info& key, Held<BaseService> service) { return Add(_services, key, service); }
    bool AddService(Held<BaseService> service) { return AddService(typeid(*service), service); }
    template <class T, class... A> bool AddModel(A&&... arguments) {
        return AddModel(typeid(T), std::make_shared<T>(std::forward<A>(arguments)...));
    }
    template <class T, class... A> bool AddService(A&&... arguments) {
        return AddService(typeid(T), std::make_shared<T>(std::forward<A>(arguments)...));
    }

    // By the exact key; empty when there is none. `allowParent` looks one level up, no further.
    Held<ContextItem> GetModel(const std::type_info& key, bool allowParent = false) const;
    Held<ContextItem> GetService(const std::type_info& key, bool allowParent = false) const;
    template <class T> Held<T> GetModel(bool allowParent = false) const {
        return GetModel(typeid(T), allowParent).template As<T>();
    }
    template <class T> Held<T> GetService(bool allowParent = false) const {
        return GetService(typeid(T), allowParent).template As<T>();
    }
    // Services first, each group in the order of registration.
    std::vector<Held<IInjectionAttribute>> GetInjectionAttributes() const;

    // A new command, or the kept one of a unique class. An asynchronous one without a token gets the context's.
    Held<ICommand> GetCommand(const TypeInfo& type, CancellationToken token = {});
    template <std::derived_from<ICommand> T> Held<T> GetCommand(CancellationToken token = {}) {
        return std::static_pointer_cast<T>(GetCommand(TypeOf<T>(), std::move(token)));
    }
    // Forgets the kept command of this one's class.
    void RemoveUnique(const ICommand& command);

protected:
    virtual void OnCreate() {}
    virtual void OnStart() {}
    virtual void OnDestroy() {}

    // Adds the services, then the models, that the list declares for exactly this class: by order, then as listed.
    void AutoRegistModelService(const TypeList& types);
    void SetCancellation(std::optional<CancellationSource> source) { _cancellation = std::move(source); }
    // Holds the subscription until just after OnDestroy.
    void Keep(Subscription subscription) { _kept += std::move(subscription); }

private:
    using Items = OrderedMap<std::type_index, Held<ContextItem>>;

    void FinishCreation(Held<BaseContext> parent);
    bool Add(Items& items, const std::type_info& key, Held<ContextItem> item);
    void ClearAllCommands();

    Held<BaseContext> _parent;
    std::optional<CancellationSource> _cancellation;
    Items _models, _services;
    OrderedMap<std::type_index, Held<ICommand>> _uniqueCommands;
    Subscriptions _kept;
    int _status = 0;
};

} // namespace Orbel::Kit::MVS
