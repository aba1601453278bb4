#pragma once
#include "framework/view/BaseMediator.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Orbel::Kit::View {

// How a sub view opens: LoadSubView<GiftMediator>(home, {.token = home->Token()}).
struct Opening {
    // Whether the view is loaded in a later frame; else it is bound inside the call.
    bool bAsync = false;
    bool defaultVisible = true;
    // The life of what it is opened for, such as a screen or a fight: when that ends, the sub view goes, loading or
    // open.
    CancellationToken token;
};

// Opens, finds and removes mediators. Classes are matched exactly; "the P" is the oldest recorded one of its class.
// Look-ups give empty, and removals do nothing, when there is none.
class ViewHelper {
public:
    // Opens a sub view: the parent's own if it has one, which comes to the front, else a cached or a new one.
    // Empty for a class without ViewInfoAttribute, a token that is cancelled already, and a layout that is missing.
    static Held<BaseMediator> LoadSubView(Held<BaseMediator> parent, const TypeInfo& subType, const Opening& how);
    template <class T> static Held<T> LoadSubView(Held<BaseMediator> parent, const Opening& how = {}) {
        return LoadSubView(parent, TypeOf<T>(), how).template As<T>();
    }
    template <class P, class T> static Held<T> LoadSubView(const Opening& how = {}) {
        auto parent = GetMediator<P>();
        return parent ? LoadSubView<T>(parent, how) : nullptr;
    }

    // Opens the sub view, but leaves IsFullscreenView as it is.
    template <class T> static Held<T> LoadSubWithTransaction(Held<BaseMediator> parent, const Opening& how = {}) {
        return Open(parent, TypeOf<T>(), how, false).template As<T>();
    }
    template <class P, class T> static Held<T> LoadSubWithTransaction(const Opening& how = {}) {
        auto parent = GetMediator<P>();
        return parent ? LoadSubWithTransaction<T>(parent, how) : nullptr;
    }

    // The mediator of a view that stands in a scene, made now if it has none; empty when it has one of another class.
    template <class T>
    static Held<T> BindMediator(Ref<Component> uiView, bool bRecord = false, bool defaultVisible = true) {
        return Bind(TypeOf<T>(), uiView, bRecord, defaultVisible).template As<T>();
    }
    // Binds, then hangs it under the parent, whose visibility it follows from then on.
    template <class T>
    static Held<T> ConnectMediator(Held<BaseMediator> parent, Ref<Component> uiView, bool bRecord = false,
                                   bool defaultVisible = true) {
        auto mediator = BindMediator<T>(uiView, bRecord, defaultVisible);
        Connect(parent, mediator);
        return mediator;
    }

    static Held<BaseMediator> GetMediator(const std::type_info& type);
    template <class T> static Held<T> GetMediator() { return std::static_pointer_cast<T>(GetMediator(typeid(T))); }
    // Oldest first.
    template <class T> static std::vector<Held<T>> GetMediators() {
        std::vector<Held<T>> all;
        for (auto& mediator : Recorded(typeid(T))) all.push_back(std::static_pointer_cast<T>(mediator));
        return all;
    }

    // Null for a class that no list declares with one.
    static const ViewInfoAttribute* GetViewInfo(const std::type_info& mediatorType);
    static const TypeInfo& GetViewType(const std::type_info& mediatorType);
    // Whether a view that is to be shown is still on its way.
    static bool IsLoading();
    // Starts loading the class's template. Raises an Error for a package that does not exist.
    static AssetHandle GetAssetHandle(const std::type_info& mediatorType);

    // Without bDestroy the mediator and its view wait in the cache for the next opening of their class.
    static void Remove(Held<BaseMediator> mediator, bool bDestroy = true);
    template <class T> static void Remove(bool bDestroy = true) { Remove(GetMediator<T>(), bDestroy); }
    static void RemoveAllSubView(Held<BaseMediator> mediator, bool bDestroy = true);
    template <class T> static void RemoveAllSubView(bool bDestroy = true) {
        RemoveAllSubView(GetMediator<T>(), bDestroy);
    }
    template <class T> static void RemoveSubView(Held<BaseMediator> parent, bool bDestroy = true) {
        if (parent) Remove(parent->GetSubView<T>(), bDestroy);
    }
    template <class P, class T> static void RemoveSubView(bool bDestroy = true) {
        RemoveSubView<T>(GetMediator<P>(), bDestroy);
    }

    // Removes the mediator's view after its OutTransaction.
    static void RemoveWithTransaction(Held<BaseMediator> mediator, bool bDestroy = true);
    template <class T> static void RemoveWithTransaction(bool bDestroy = true) {
        RemoveWithTransaction(GetMediator<T>(), bDestroy);
    }
    template <class T> static void RemoveSubViewWithTransaction(Held<BaseMediator> parent, bool bDestroy = true) {
        if (parent) RemoveWithTransaction(parent->GetSubView<T>(), bDestroy);
    }
    template <class P, class T> static void RemoveSubViewWithTransaction(bool bDestroy = true) {
        RemoveSubViewWithTransaction<T>(GetMediator<P>(), bDestroy);
    }

    // Destroys every cached and every recorded mediator; errors are logged. Views bound in a scene stay there.
    static void DestroyAllCacheAndInstance();

private:
    friend class BaseMediator;

    static Held<BaseMediator> Open(Held<BaseMediator> parent, const TypeInfo& type, const Opening& how,
                                   bool setsFullscreen);
    static Held<BaseMediator> GetOrCreate(const BaseMediator& parent, const TypeInfo& type);
    static Held<BaseMediator> Bind(const TypeInfo& type, Ref<Component> view, bool record, bool visible);
    static void Connect(Held<BaseMediator> parent, Held<BaseMediator> mediator);
    static std::vector<Held<BaseMediator>> Recorded(const std::type_info& type);
    static void RecordInstance(Held<BaseMediator> mediator);
    static void RemoveMediator(const BaseMediator& mediator);
    // False when it is cached already.
    static bool ReturnMediator(Held<BaseMediator> mediator);
    static void InternalRemoveCache(const BaseMediator& mediator);
};

} // namespace Orbel::Kit::View
