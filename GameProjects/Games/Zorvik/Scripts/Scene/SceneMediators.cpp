/*
 * Rests the cameras of the three scene layers. The lobby and the fight leave theirs to
 * RestWithoutFocus, while the blur layer works out its own state, on every change of focus and
 * again in each LateUpdate.
 */
#include "Zorvik/Scripts/Scene/SceneMediators.h"
#include "GameLauncher/Views/GlobalView/CameraRest.h"

namespace Zorvik {

void MainSceneViewMediator::OnLoaded() { Keep(RestWithoutFocus(GetView<MainSceneView>()->MainCamera)); }

void FightSceneViewMediator::OnLoaded() { Keep(RestWithoutFocus(GetView<FightSceneView>()->MainCamera)); }

void BlurSceneMediator::OnLoaded() {
    Keep(Launcher::Model<ApplicationFocusModel>()->IsFocus().Subscribe([this](bool) { OnGameFocus(); }));
}

bool BlurSceneMediator::CameraEnabledState() const {
    auto focus = Launcher::Model<ApplicationFocusModel>();
    // Without the focus the camera still stays on as long as IsCloseCamera is false.
    return SubViewsCount() > 0 && focus && (focus->IsFocus().Value() || !focus->IsCloseCamera());
}

void BlurSceneMediator::OnGameFocus() {
    if (auto view = GetView<BlurSceneView>(); view && view->MainCamera)
        view->MainCamera->SetEnabled(CameraEnabledState());
}

void BlurSceneView::LateUpdate() {
    if (auto layer = Mediator().As<BlurSceneMediator>()) layer->OnGameFocus();
}

} // namespace Zorvik
