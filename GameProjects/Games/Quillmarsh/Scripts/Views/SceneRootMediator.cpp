#include "GameProjects/Games/Quillmarsh/Scripts/Views/SceneRootMediator.h"
#include "GameProjects/GameLauncher/Views/GlobalView/CameraRest.h"

namespace Quillmarsh {

void SceneRootMediator::OnLoaded() { Keep(RestWithoutFocus(GetCamera())); }

} // namespace Quillmarsh
