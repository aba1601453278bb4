/*
 * Keeps the tree of mediators and decides when a view is shown or hidden. SetVisible, AddSubView
 * and the two methods for hidden children lead into InternalSetVisible, which weighs the wish
 * against the sub views that hide this one, switches the view, calls the enable or disable hook
 * and passes the result down to scene-bound sub views. Hooks may call back into the mediator, so
 * _loaded and _applied change before a hook runs, and conditions are tested again afterwards.
 */
#include "framework/view/BaseMediator.h"
#include "engine/core/Format.h"
#include "engine/ui/graphics/Canvas.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"
#include <algorithm>

namespace Orbel::Kit::View {

Held<BaseMediator> BaseMediator::GetSubView(const std::type_info& type) const {
    for (auto& sub : _subViews)
        if (typeid(*sub) == type) return sub;
    return nullptr;
}

Ref<Transform> BaseMediator::GetViewParent() const {
    if (_nodeParent) return _nodeParent;
    return IsRoot() ? ViewTransform() : Parent()->GetViewParent();
}

void BaseMediator::SetVisible(bool visible) {
    _visible = visible;
    // One that waits in the cache lives again only by being opened.
    if (_sceneBound || !IsRoot()) InternalSetVisible(visible);
}

CancellationSource BaseMediator::Cancellation() {
    if (!_cts) _cts.emplace();
    return *_cts;
}

Task<> BaseMediator::ToTask() {
    if (_view) return CompletedTask();
    // Removal clears the parent, and loading binds no view to a mediator without one, so a task
    // handed out here would never end.
    if (IsRoot()) return CancelledTask();
    if (!_loadTask) _loadTask = TaskSource<>();
    return _loadTask.Task();
}

Subscription BaseMediator::Complete(std::function<void(BaseMediator&)> handler) {
    if (!_view) return _onComplete.Subscribe(std::move(handler));
    handler(*this);
    return {};
}

void BaseMediator::OnVisibleChanged(bool visible) {
    switch (ViewVisibleType()) {
    case MediatorViewVisibleType::SceneObject: return ViewObject()->SetActive(visible);
    case MediatorViewVisibleType::Canvas: return _view->Get<Canvas>()->SetEnabled(visible);
    case MediatorViewVisibleType::None: return;
    }
}

bool BaseMediator::CanHideParent(Held<BaseMediator>) {
    auto* info = ViewHelper::GetViewInfo(typeid(*this));
    return info && info->HideParent;
}

void BaseMediator::InTransaction(Held<BaseMediator>, std::function<void()> complete) { complete(); }

void BaseMediator::OutTransaction(Held<BaseMediator>, std::function<void()> complete) { complete(); }

void BaseMediator::AddSubView(Held<BaseMediator> view) {
    auto& name = FullTypeName(typeid(*this));
    if (!view) {
        Log::Error(Format("[BaseMediator] AddSubView: {} Add Nil SubView!", name));
        return;
    }
    if (auto former = view->Parent(); former && former.get() != this) {
        Log::Error(
            Format("[BaseMediator] AddSubView Parent Changed From: {} To:{} !", FullTypeName(typeid(*former)), name));
        return;
    }
    // The walk starts at this mediator, so adding it to itself is caught too. A loop would leave
    // GetViewParent climbing without end.
    for (auto above = Self(); above; above = above->Parent())
        if (above == view) throw Error(Format("[BaseMediator] AddSubView: {} cannot hang below itself", name));
    view->_parent = Weak();
    // Adding a sub view again makes it the newest: with A and B present, adding A gives B, A.
    std::erase(_subViews, view);
    _subViews.push_back(view);
    // A sub view made from a template gets its visibility when its loading completes, so only a
    // scene-bound one follows the parent here.
    if (view->_sceneBound) view->InternalSetVisible(Visible());
}

void BaseMediator::AddHiddenChildren(const BaseMediator& sub) {
    if (!std::ranges::count(_hiddenChildrens, &sub)) _hiddenChildrens.push_back(&sub);
    InternalSetVisible(_visible);
}

void BaseMediator::RemoveHiddenChildren(const BaseMediator& sub) {
    // The view returns only when the list is empty: if A and B both hide it, removing A changes
    // nothing and removing B shows it, provided _visible is still true.
    if (std::erase(_hiddenChildrens, &sub)) InternalSetVisible(_visible);
}

void BaseMediator::InternalSetVisible(bool visible) {
    bool shown = visible && _visible && _hiddenChildrens.empty();
    // What is on its way out can still be hidden, but showing it would begin a life that nobody ends.
    auto canApply = [&] { return shown ? _view && _removals == 0 : bool(_view.Reach()); };
    // An empty _applied equals neither true nor false, so the first request for a view gets past
    // this test even when it asks to hide.
    if (!canApply() || _applied == shown) return;
    auto self = Self();
    OnVisibleChanged(shown);
    if (!canApply()) return;
    shown ? InternalCallEnable() : InternalCallDisable();
    // Any hook may remove sub views or hide this one again, so each step asks anew.
    for (auto subs = _subViews; !subs.empty(); subs.pop_back())
        if (subs.back()->_sceneBound && subs.back()->Parent() == self) subs.back()->InternalSetVisible(Visible());
}

void BaseMediator::InternalCallLoaded() {
    if (std::exchange(_loaded, true)) return;
    WatchView();
    OnLoaded();
}

void BaseMediator::InternalCallEnable() {
    InternalCallLoaded();
    // OnLoaded may have removed it.
    if (!_loaded || std::exchange(_applied, true) == true) return;
    OnEnable();
}

void BaseMediator::InternalCallDisable() {
    if (std::exchange(_applied, false) != false) OnDisable();
}

} // namespace Orbel::Kit::View
