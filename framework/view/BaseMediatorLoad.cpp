#include "engine/core/EngineLog.h"
#include "engine/core/Format.h"
#include "engine/scene/Template.h"
#include "framework/view/BaseMediator.h"
#include "framework/view/ViewHelper.h"

namespace Orbel::Kit::View {

void BaseMediator::SetView(Ref<Component> view, bool defaultVisible) {
    _view = view;
    view.As<IMediatorView>()->SetMediator(Self());
    _visible = defaultVisible;
    _sceneBound = true;
    WatchView();
    if (defaultVisible) InternalCallLoaded();
}

// When the engine destroys the view, as with its scene, the mediator goes too.
void BaseMediator::WatchView() {
    if (!_viewDestruction) _viewDestruction = _view->Token().Register([this] { RemoveFromParent(true); });
}

void BaseMediator::LoadUIObject() {
    // Called from here rather than by the handle, so that the errors of hooks reach whoever opens the view.
    _loadCompletion.Dispose();
    _assetHandler.CompleteNow();
    OnLoadComplete();
}

void BaseMediator::LoadUIObjectAsync() {
    if (_assetHandler.Done()) return LoadUIObject();
    _loadCompletion = _assetHandler.OnCompleted([this](const AssetHandle&) { OnLoadComplete(); });
}

void BaseMediator::OnLoadComplete() {
    auto self = Self();
    if (IsRoot()) {
        EngineLog::Warning(Format("[BaseMediator] OnLoadComplete: {} Parent is Null!", FullTypeName(typeid(*this))));
        return;
    }
    if (!PlaceView()) return RemoveFromParent(true);
    // The view's own hooks, and then each of the mediator's, may remove it.
    if (!IsRoot()) InternalCallLoaded();
    if (!IsRoot()) InternalSetVisible(_visible);
    if (!IsRoot()) OnCompleteEvent();
}

bool BaseMediator::PlaceView() {
    auto place = GetViewParent();
    auto original = _assetHandler.Get<Template>();
    if (!place || (!_view && !original)) {
        EngineLog::Error(Format("[BaseMediator] {} cannot be opened: {}", FullTypeName(typeid(*this)),
                                place ? "its layout could not be loaded" : "its root has no view"));
        return false;
    }
    if (_view) {
        if (_view->Owner() != place->Owner()) _view->Owner()->SetParent(place->Owner());
        return true;
    }
    auto object = original->Instantiate(place->Owner());
    if (!object || IsRoot()) {
        Destroy(object);
        return false;
    }
    auto& type = ViewHelper::GetViewType(typeid(*this));
    _view = object->Get(type.native);
    if (!_view) _view = object->Add(type);
    _view.As<IMediatorView>()->SetMediator(Self());
    // What was applied to an earlier view says nothing about this one.
    _applied.reset();
    return true;
}

void BaseMediator::OnCompleteEvent() {
    std::exchange(_loadTask, nullptr).Complete();
    _onComplete(*this);
    _onComplete.Clear();
}

} // namespace Orbel::Kit::View
