/*
 * Takes a context through creation, start, destruction and restart, and hands out its models,
 * services and commands. Start supplies a cancellation source and starts services before models;
 * Destroy cancels the commands first, then ends models before services. The items stay in their
 * maps, so a restart runs the same objects. Commands made without a usable token take the
 * context's, which is how cancelling also reaches those that are not kept.
 */
#include "framework/mvs/BaseContext.h"
#include "framework/mvs/CoreCommandAsync.h"
#include <algorithm>

namespace Orbel::Kit::MVS {

namespace {

struct Candidate {
    const TypeInfo* type;
    const ContextItemAttribute* attribute;

    const std::type_info& Key() const { return attribute->RelationType ? *attribute->RelationType : type->native; }
};

template <class Item, class Attribute>
std::vector<Candidate> CandidatesFor(const std::type_info& context, const TypeList& types) {
    std::vector<Candidate> candidates;
    for (auto& declared : types) {
        auto* attribute = declared.Find<Attribute>();
        if (attribute && attribute->ContextType == context && declared.type->DerivesFrom<Item>())
            candidates.push_back({declared.type, attribute});
    }
    // Stable, so equal orders keep their place in the list: orders 2, -1, -1 come out as second,
    // third, first.
    std::ranges::stable_sort(candidates, {}, [](const Candidate& candidate) { return candidate.attribute->Order; });
    return candidates;
}

} // namespace

Held<BaseContext> BaseContext::Create(const TypeInfo& type, Held<BaseContext> parent) {
    auto context = type.Create<BaseContext>();
    context->FinishCreation(std::move(parent));
    return context;
}

void BaseContext::FinishCreation(Held<BaseContext> parent) {
    // Parent() is still empty here, so a look-up with `allowParent` sees this context alone.
    OnCreate();
    _parent = parent;
}

void BaseContext::Start() {
    if (_status == STATUS_STARTED) return;
    auto self = Self();
    // Set before the items start: a nested Start then returns at once, and Add starts what an item
    // registers meanwhile.
    _status = STATUS_STARTED;
    // A source that was set through SetCancellation beforehand is kept.
    if (!_cancellation) _cancellation.emplace();
    // Services and models are listed first: an item that is added meanwhile starts inside its Add.
    for (auto& items : {_services.Values(), _models.Values()}) {
        for (auto& item : items)
            if (_status == STATUS_STARTED) Guard([&] { item->StartIn(*this); });
    }
    // An item may have destroyed the context while it was starting.
    if (_status == STATUS_STARTED) OnStart();
}

void BaseContext::Destroy() {
    auto self = Self();
    ClearAllCommands();
    // Also what it has kept before it was ever started: a game may be replaced as soon as it is launched.
    Subscription letGo([this] { _kept.Dispose(); });
    // A context that is not running stops here: its commands and kept subscriptions still go, but
    // no OnDestroy is called.
    if (_status != STATUS_STARTED) return;
    // Changed before the items end, so that a nested Destroy does not end them twice and
    // GetCommand keeps no new command.
    _status = STATUS_DESTROYED;
    for (auto& items : {_models.Values(), _services.Values()}) {
        for (auto& item : items) Guard([&] { item->End(); });
    }
    OnDestroy();
}

// Cancelling works on a copy of the source, because resumed code may replace `_cancellation`
// during the call.
void BaseContext::ClearAllCommands() {
    for (auto& command : _uniqueCommands.Values()) Guard([&] { command->Destroy(); });
    // The code that resumes may restart the context, and so give it another source.
    while (_cancellation && !_cancellation->IsCancelled()) CancellationSource(*_cancellation).Cancel();
    _cancellation.reset();
    // Last, because the code that has just resumed may have fetched more, and each holds this context.
    _uniqueCommands.clear();
}

bool BaseContext::Add(Items& items, const std::type_info& key, Held<ContextItem> item) {
    if (!items.Add(key, item)) return false;
    // Already stored by now, so the item can be found from its own OnStart.
    if (_status == STATUS_STARTED) item->StartIn(*this);
    return true;
}

// Add refuses a taken key, so of two candidates with the same key the one with the lower order
// stays; the other is created and dropped.
void BaseContext::AutoRegistModelService(const TypeList& types) {
    for (auto& service : CandidatesFor<BaseService, ContextServiceAttribute>(typeid(*this), types))
        AddService(service.Key(), service.type->Create<BaseService>());
    for (auto& model : CandidatesFor<BaseModel, ContextModelAttribute>(typeid(*this), types))
        AddModel(model.Key(), model.type->Create<BaseModel>());
}

Held<ContextItem> BaseContext::GetModel(const std::type_info& key, bool allowParent) const {
    auto model = _models.ValueOr(std::type_index(key));
    return model || !allowParent || !Parent() ? model : Parent()->GetModel(key);
}

Held<ContextItem> BaseContext::GetService(const std::type_info& key, bool allowParent) const {
    auto service = _services.ValueOr(std::type_index(key));
    return service || !allowParent || !Parent() ? service : Parent()->GetService(key);
}

std::vector<Held<IInjectionAttribute>> BaseContext::GetInjectionAttributes() const {
    std::vector<Held<IInjectionAttribute>> found;
    for (auto* items : {&_services, &_models}) {
        for (auto& [key, item] : *items)
            if (auto injection = item.As<IInjectionAttribute>()) found.push_back(injection);
    }
    return found;
}

Held<ICommand> BaseContext::GetCommand(const TypeInfo& type, CancellationToken token) {
    // A kept command comes back as it is, and the token passed this time is ignored.
    if (auto kept = _uniqueCommands.ValueOr(std::type_index(type.native))) return kept;
    auto command = type.Create<ICommand>();
    command->SetContext(Self());
    if (auto async = command.As<CoreCommandAsync>()) async->SetToken(token.CanBeCancelled() ? token : Token());
    // A destroyed context keeps none: nothing would ever part the two.
    if (command.As<IUniqueCommand>() && _status != STATUS_DESTROYED) _uniqueCommands[type.native] = command;
    return command;
}

void BaseContext::RemoveUnique(const ICommand& command) { _uniqueCommands.Remove(std::type_index(typeid(command))); }

} // namespace Orbel::Kit::MVS
