#include "GameProjects/Games/Tovrin/Scripts/Scene/MainSceneView.h"
#include "GameProjects/GameLauncher/Views/GlobalView/CameraRest.h"

namespace Tovrin {

void MainSceneViewMediator::OnLoaded() { Keep(RestWithoutFocus(ViewObject()->Get<MainSceneView>()->MainCamera)); }

} // namespace Tovrin
