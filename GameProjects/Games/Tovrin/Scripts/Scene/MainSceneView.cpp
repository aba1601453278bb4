/*
 * Once the scene has loaded, hands its camera to RestWithoutFocus and keeps the result.
 */
#include "Tovrin/Scripts/Scene/MainSceneView.h"
#include "GameLauncher/Views/GlobalView/CameraRest.h"

namespace Tovrin {

void MainSceneViewMediator::OnLoaded() { Keep(RestWithoutFocus(ViewObject()->Get<MainSceneView>()->MainCamera)); }

} // namespace Tovrin
