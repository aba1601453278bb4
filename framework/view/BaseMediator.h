#pragma once
#include "engine/assets/AssetHandle.h"
#include "engine/scene/Transform.h"
#include "framework/view/BaseView.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Orbel::Kit::View {

ENUM(MediatorViewVisibleType, None, SceneObject, Canvas)

// The logic of a screen or widget, in a tree of its kind. ViewHelper opens, connects and removes mediators.
//
// One life is OnLoaded, then OnEnable and OnDisable as it is shown and hidden, then OnDestroy; one that comes back
// from the cache lives again. A hook's error reaches whoever caused the step, but a removal is completed first.
class BaseMediator : public Shared {
public:
    Held<BaseMediator> Parent() const { return _parent.lock(); }
    bool IsRoot() const { return !Parent(); }
    // A snapshot, oldest first.
    std::vector<Held<BaseMediator>> SubViews() const { return _subViews; }
    int SubViewsCount() const { return int(_subViews.size()); }
    // The oldest of exactly this class.
    Held<BaseMediator> GetSubView(const std::type_info& type) const;
    template <class T> Held<T> GetSubView() const { return std::static_pointer_cast<T>(GetSubView(typeid(T))); }

    // Absent until a view is bound.
    Ref<Component> ViewBehaviour() const { return _view; }
    Ref<IMediatorView> MediatorView() const { return _view.As<IMediatorView>(); }
    template <class T> Ref<T> GetView() const { return _view.As<T>(); }
    Ref<SceneObject> ViewObject() const { return _view.Reach() ? _view->Owner() : nullptr; }
    Ref<Transform> ViewTransform() const { return _view.Reach() ? _view->GetTransform() : nullptr; }
    // Whether the view was bound where it stood, rather than made from a template.
    bool MonoView() const { return _sceneBound; }

    // Where its own view and those of its descendants go, unless one of them names a nearer place.
    Ref<Transform> NodeParent() const { return _nodeParent; }
    void SetNodeParent(Ref<Transform> node) { _nodeParent = node; }
    // The nearest NodeParent, else the root's view.
    Ref<Transform> GetViewParent() const;

    bool IsFullscreenView() const { return _isFullscreenView; }
    void SetIsFullscreenView(bool fullscreen) { _isFullscreenView = fullscreen; }

    // What was last applied, not what was asked for.
    bool Visible() const { return _applied == true; }
    // It stays hidden while it has no view, and while a sub view hides it.
    void SetVisible(bool visible);

    // Cancelled right after OnDestroy. Read after that it is a fresh one: take the token before the first wait.
    CancellationSource Cancellation();
    CancellationToken Token() { return Cancellation().Token(); }

    // Ends when the view is bound, loaded and shown; cancelled when the mediator is removed first.
    Task<> ToTask();
    // Calls once after that, or at once when the view is bound.
    Subscription Complete(std::function<void(BaseMediator&)> handler);

protected:
    virtual void OnLoaded() {}
    virtual void OnEnable() {}
    virtual void OnDisable() {}
    virtual void OnDestroy() {}

    virtual MediatorViewVisibleType ViewVisibleType() const { return MediatorViewVisibleType::SceneObject; }
    // Shows or hides the view as ViewVisibleType says.
    virtual void OnVisibleChanged(bool visible);
    // Asked once it is open; the default is its registration's HideParent.
    virtual bool CanHideParent(Held<BaseMediator> parent);
    // A way in, which the mediator plays itself: opening does not wait for it.
    virtual void InTransaction(Held<BaseMediator> parent, std::function<void()> complete);
    // The way out for RemoveWithTransaction: the mediator stays until it calls `complete`.
    virtual void OutTransaction(Held<BaseMediator> parent, std::function<void()> complete);

    // Holds the subscription until just after OnDestroy.
    void Keep(Subscription subscription) { _kept += std::move(subscription); }

private:
    friend class ViewHelper;
    class FirstError;

    void AddSubView(Held<BaseMediator> view);
    void AddHiddenChildren(const BaseMediator& sub);
    void RemoveHiddenChildren(const BaseMediator& sub);
    void InternalSetVisible(bool visible);
    void InternalCallLoaded();
    void InternalCallEnable();
    void InternalCallDisable();

    void SetView(Ref<Component> view, bool defaultVisible);
    void WatchView();
    void LoadUIObject();
    void LoadUIObjectAsync();
    void OnLoadComplete();
    bool PlaceView();
    void OnCompleteEvent();

    void RemoveFromParent(bool bDestroy);
    void RemoveAllSubView(bool bDestroy);
    void InternalRemove(bool bDestroy, FirstError& errors);
    void InternalRemoveSubViews(bool bDestroy, FirstError& errors);
    void InternalCallDestroy(FirstError& errors);
    void InternalDestroy();
    void PutAside();

    std::weak_ptr<BaseMediator> _parent;
    std::vector<Held<BaseMediator>> _subViews;
    std::vector<const BaseMediator*> _hiddenChildrens;

    Ref<Component> _view;
    Ref<Transform> _nodeParent;
    AssetHandle _assetHandler;
    TaskSource<> _loadTask = nullptr;
    Event<BaseMediator&> _onComplete;
    std::optional<CancellationSource> _cts;
    Subscription _loadCompletion, _viewDestruction;
    // Removes it when what it was opened for is over.
    Subscription _purpose;
    Subscriptions _kept;

    // None until a visibility has been applied.
    std::optional<bool> _applied;
    // How many removals are under way: its hooks may ask for another.
    int _removals = 0;
    bool _visible = true, _loaded = false, _sceneBound = false, _isFullscreenView = false;
};

// A mediator that knows its view's class: class ToastMediator : public MediatorOf<ToastView> says View()->Tip.
template <class V, class Base = BaseMediator> class MediatorOf : public Base {
public:
    Ref<V> View() const { return this->template GetView<V>(); }

    // For the list of types.
    static ViewInfoAttribute Declared(ViewInfoAttribute info = {}) {
        if (!info.ViewType) info.ViewType = &TypeOf<V>();
        if (info.AssetAddress.empty()) info.AssetAddress = TypeOf<V>().Name();
        return info;
    }
};

} // namespace Orbel::Kit::View
