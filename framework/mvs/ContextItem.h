#pragma once
#include "engine/core/TypeRegistry.h"
#include "engine/tasks/Cancellation.h"
#include "framework/mvs/MvsModule.h"

namespace Orbel::Kit::MVS {

class BaseContext;

// What models and services have in common. One is started with its context, or when it is added to a started one,
// and may be started again after its end.
class ContextItem : public Shared {
public:
    // There from just before OnStart until just after OnDestroy.
    Held<BaseContext> Context() const { return _context.lock(); }
    // The context's source; none outside its run, and so none inside OnDestroy.
    std::optional<CancellationSource> Cancellation() const;
    // That source's token, else one that is never cancelled: take it once, before the first wait.
    CancellationToken Token() const;

protected:
    virtual void OnStart() {}
    virtual void OnDestroy() {}

    // Holds the subscription until just after OnDestroy.
    void Keep(Subscription subscription) { _kept += std::move(subscription); }

private:
    friend class BaseContext;

    void StartIn(BaseContext& context);
    void End();

    std::weak_ptr<BaseContext> _context;
    Subscriptions _kept;
};

// State of a context.
class BaseModel : public ContextItem {};

// A context's access to something outside.
class BaseService : public ContextItem {};

// Has AutoRegistModelService add a class to a context: Declare<ShopModel>(ContextModelAttribute{typeid(GameContext)}).
struct ContextItemAttribute {
    const std::type_info& ContextType;
    // The key to be found under; null for the class itself.
    const std::type_info* RelationType = nullptr;
    int Order = -1;
};
struct ContextModelAttribute : ContextItemAttribute {
    ContextModelAttribute(const std::type_info& context, const std::type_info* relation = nullptr, int order = -1)
        : ContextItemAttribute{context, relation, order} {}
};
struct ContextServiceAttribute : ContextItemAttribute {
    ContextServiceAttribute(const std::type_info& context, const std::type_info* relation = nullptr, int order = -1)
        : ContextItemAttribute{context, relation, order} {}
};

// A model or service that wants to see the classes of a module, such as the commands for room messages.
class IInjectionAttribute {
public:
    virtual ~IInjectionAttribute() = default;
    virtual void ProcessAttributeType(const DeclaredType& type) = 0;
};

} // namespace Orbel::Kit::MVS
