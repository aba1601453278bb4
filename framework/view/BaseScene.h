#pragma once
#include "framework/view/ViewHelper.h"

namespace Orbel::Kit::View {

// The base of the mediator of a scene's root. It leaves showing and hiding the view to the scene.
class BaseSceneMediator : public BaseMediator {
protected:
    void OnVisibleChanged(bool) override {}
};

// The root view of a scene. It makes and records its own mediator, which is shown and hidden with the component.
template <class T> class BaseScene : public BaseView {
protected:
    void Awake() override { ViewHelper::BindMediator<T>(this, true); }
    void OnEnable() override { Mediator()->SetVisible(true); }
    void OnDisable() override { Mediator()->SetVisible(false); }
};

} // namespace Orbel::Kit::View
