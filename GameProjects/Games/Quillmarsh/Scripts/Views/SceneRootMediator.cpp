/*
 * Keeps what RestWithoutFocus returns for the canvas's camera, from loading on.
 */
#include "Quillmarsh/Scripts/Views/SceneRootMediator.h"
#include "GameLauncher/Views/GlobalView/CameraRest.h"

namespace Quillmarsh {

void SceneRootMediator::OnLoaded() { Keep(RestWithoutFocus(GetCamera())); }

} // namespace Quillmarsh
