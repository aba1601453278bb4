/*
 * Gives the global root its mediator and passes the component's visibility on to it. The object
 * survives scene loads and is destroyed with the mediator.
 */
#include "framework/view/GlobalView.h"
#include "framework/view/ViewHelper.h"

namespace Orbel::Kit::View {

void GlobalView::Awake() {
    MonoSingleton::Awake();
    // Another instance gets no mediator, hence the checks below.
    if (_instance.Get() == this) ViewHelper::BindMediator<GlobalMediator>(this, true);
}

void GlobalView::OnEnable() {
    if (Mediator()) Mediator()->SetVisible(true);
}

void GlobalView::OnDisable() {
    if (Mediator()) Mediator()->SetVisible(false);
}

void GlobalMediator::OnLoaded() {
    if (View()) ViewObject()->SurviveSceneLoads();
}

void GlobalMediator::OnDestroy() { Destroy(ViewObject()); }

} // namespace Orbel::Kit::View
