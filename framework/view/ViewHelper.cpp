/*
 * Opens mediators under a parent and finds, caches and removes them. All calls share one registry,
 * which lists recorded mediators by exact class and, apart from these, the ones put aside. Open
 * takes a mediator from the parent, the cache or its type, records it and hangs it under the
 * parent before loading starts, since loading runs hooks that may look it up or remove it. What
 * depends on a finished view waits for completion.
 */
#include "framework/view/ViewHelper.h"
#include "engine/assets/Assets.h"
#include "engine/core/Format.h"
#include "foundation/Log.h"
#include "framework/mvs/Contexts.h"
#include "framework/view/AllViewsClosing.h"
#include <algorithm>

namespace Orbel::Kit::View {

namespace {

using Mediators = std::vector<Held<BaseMediator>>;

// Lists are in order of recording, oldest first. A class whose mediators are gone keeps an empty
// list, so finding a list does not mean finding a mediator.
struct Registry {
    OrderedMap<std::type_index, Mediators> instances;
    Mediators cache;
    Event<> closing;
};

Registry& TheRegistry() {
    // Made at first use, which also subscribes the sweep once. It is never deleted, so hooks that
    // run late in the program's exit still find it.
    static auto& registry = *[] {
        Contexts::Quitting().Subscribe(ViewHelper::DestroyAllCacheAndInstance).Detach();
        return new Registry;
    }();
    return registry;
}

bool Holds(const Mediators& list, const Held<BaseMediator>& mediator) { return std::ranges::count(list, mediator); }

void Drop(Mediators& list, const BaseMediator& mediator) {
    std::erase_if(list, [&](auto& entry) { return entry.get() == &mediator; });
}

} // namespace

Held<BaseMediator> ViewHelper::LoadSubView(Held<BaseMediator> parent, const TypeInfo& subType, const Opening& how) {
    return Open(parent, subType, how, true);
}

Held<BaseMediator> ViewHelper::Open(Held<BaseMediator> parent, const TypeInfo& type, const Opening& how,
                                    bool setsFullscreen) {
    auto* info = GetViewInfo(type.native);
    if (!info || how.token.IsCancelled()) return nullptr;

    auto sub = GetOrCreate(*parent, type);
    // Comes before recording and attaching, so an Error for an unknown package leaves no trace in
    // either. A reused mediator keeps the handle it has.
    if (!sub->_assetHandler) sub->_assetHandler = GetAssetHandle(type.native);
    InternalRemoveCache(*sub);
    RecordInstance(sub);
    sub->_visible = how.defaultVisible;
    parent->AddSubView(sub);
    // Replaces the registration of an earlier opening, whose token then no longer closes the view.
    // It is kept in the mediator itself, so a raw pointer is enough.
    sub->_purpose = how.token.Register([opened = sub.get()] { opened->RemoveFromParent(true); });
    how.bAsync ? sub->LoadUIObjectAsync() : sub->LoadUIObject();
    // Hooks may have removed the sub view during the load. If it had a view it is still returned;
    // if it got none, the result is empty.
    if (sub->IsRoot()) return sub->_view.WasSet() ? sub : nullptr;

    // Waits for completion, so the parent stays shown while an asynchronous load is under way.
    auto opened = [info, setsFullscreen](BaseMediator& open) {
        if (setsFullscreen) open.SetIsFullscreenView(info->IsFullscreen);
        if (open.CanHideParent(open.Parent()) && !open.IsRoot()) open.Parent()->AddHiddenChildren(open);
    };
    sub->Complete(opened).Detach();
    return sub;
}

Held<BaseMediator> ViewHelper::GetOrCreate(const BaseMediator& parent, const TypeInfo& type) {
    if (auto open = parent.GetSubView(type.native)) {
        // A view that was never set is still loading, and its mediator can be used again. One that
        // was set and is now empty has lost its object.
        if (open->_view || !open->_view.WasSet()) return open;
        // Its object goes at the end of this frame, and would take the new view along.
        Remove(open);
    }
    // The match stays in the cache here; Open takes it out.
    for (auto& cached : TheRegistry().cache)
        if (typeid(*cached) == type.native) return cached;
    return type.Create<BaseMediator>();
}

Held<BaseMediator> ViewHelper::Bind(const TypeInfo& type, Ref<Component> view, bool record, bool visible) {
    // In this case record and visible have no effect.
    if (auto bound = view.As<IMediatorView>()->Mediator()) return bound;
    auto mediator = type.Create<BaseMediator>();
    // Recorded before SetView, so that OnLoaded can already find the mediator through GetMediator.
    if (record) RecordInstance(mediator);
    mediator->SetView(view, visible);
    return mediator;
}

void ViewHelper::Connect(Held<BaseMediator> parent, Held<BaseMediator> mediator) {
    if (!mediator->MonoView())
        throw Error("[UIHelper] Connect Mediator Error MonoView=False, Instead With Meidator.LoadSubiew/Async !");
    parent->AddSubView(mediator);
}

Held<BaseMediator> ViewHelper::GetMediator(const std::type_info& type) {
    auto* list = TheRegistry().instances.Find(std::type_index(type));
    return list && !list->empty() ? list->front() : nullptr;
}

Mediators ViewHelper::Recorded(const std::type_info& type) {
    // A copy, so a caller may remove mediators while going through it.
    return TheRegistry().instances.ValueOr(std::type_index(type));
}

const ViewInfoAttribute* ViewHelper::GetViewInfo(const std::type_info& mediatorType) {
    return TypeRegistry::Declaration<ViewInfoAttribute>(mediatorType);
}

const TypeInfo& ViewHelper::GetViewType(const std::type_info& mediatorType) {
    auto* info = GetViewInfo(mediatorType);
    return info && info->ViewType ? *info->ViewType : TypeOf<BaseView>();
}

AssetHandle ViewHelper::GetAssetHandle(const std::type_info& mediatorType) {
    auto* info = GetViewInfo(mediatorType);
    if (!info) {
        Log::Error(Format("[ViewHelper] GetAssetHandle {} Not Exist!", FullTypeName(mediatorType)));
        return {};
    }
    if (info->AssetPackage.empty()) return Assets::LoadAsync<Template>(info->AssetAddress);
    auto package = Assets::FindPackage(info->AssetPackage);
    if (!package) throw Error(Format("There is no package {} to load {} from", info->AssetPackage, info->AssetAddress));
    return package->LoadAsync<Template>(info->AssetAddress);
}

bool ViewHelper::IsLoading() {
    for (auto& [type, mediators] : TheRegistry().instances)
        for (auto& mediator : mediators)
            if (mediator->_visible && !mediator->_view) return true;
    return false;
}

void ViewHelper::Remove(Held<BaseMediator> mediator, bool bDestroy) {
    if (mediator) mediator->RemoveFromParent(bDestroy);
}

void ViewHelper::RemoveAllSubView(Held<BaseMediator> mediator, bool bDestroy) {
    if (mediator) mediator->RemoveAllSubView(bDestroy);
}

void ViewHelper::RemoveWithTransaction(Held<BaseMediator> mediator, bool bDestroy) {
    if (!mediator) return;
    // The weak pointer lets the mediator go during its transition; a callback that comes later
    // then removes nothing.
    mediator->OutTransaction(mediator->Parent(),
                             [weak = mediator->Weak(), bDestroy] { Remove(weak.lock(), bDestroy); });
}

const Event<>& AllViewsClosing() { return TheRegistry().closing; }

void ViewHelper::DestroyAllCacheAndInstance() {
    // Raised before anything is destroyed, so listeners still find the views.
    TheRegistry().closing();
    // Walks a snapshot from the back and asks for the current list before each removal. With A, B
    // and C, if removing C takes B along, B is skipped and A is next. Guard keeps one failure from
    // ending the sweep.
    auto destroyNewestFirst = [](auto currentList) {
        // A removal takes sub views along, which must not be removed twice.
        for (auto list = currentList(); !list.empty(); list.pop_back())
            if (Holds(currentList(), list.back())) Guard([&] { Remove(list.back()); });
    };
    auto cache = [] { return TheRegistry().cache; };
    destroyNewestFirst(cache);
    for (auto type : TheRegistry().instances.Keys())
        destroyNewestFirst([type] { return TheRegistry().instances.ValueOr(type); });
    // The hooks that have just run may have put others aside.
    destroyNewestFirst(cache);
}

void ViewHelper::RecordInstance(Held<BaseMediator> mediator) {
    auto& list = TheRegistry().instances[typeid(*mediator)];
    // Recording twice changes nothing, so a view that is opened again keeps its place by age.
    if (!Holds(list, mediator)) list.push_back(mediator);
}

void ViewHelper::RemoveMediator(const BaseMediator& mediator) {
    // typeid gives the full class only until the derived destructor has run, so the call must come
    // before that.
    if (auto* list = TheRegistry().instances.Find(std::type_index(typeid(mediator)))) Drop(*list, mediator);
}

bool ViewHelper::ReturnMediator(Held<BaseMediator> mediator) {
    if (Holds(TheRegistry().cache, mediator)) return false;
    TheRegistry().cache.push_back(mediator);
    return true;
}

void ViewHelper::InternalRemoveCache(const BaseMediator& mediator) { Drop(TheRegistry().cache, mediator); }

} // namespace Orbel::Kit::View
