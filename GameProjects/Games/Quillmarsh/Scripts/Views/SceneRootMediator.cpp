#include "GameProjects/Games/Quillmarsh/Scripts/Views/SceneRootMediator.h"
#include "GameProjects/GameLauncher/GameLauncherContext.h"
#include "GameProjects/GameLauncher/Model/ApplicationFocusModel.h"
#include "engine/render/Camera.h"

namespace Quillmarsh {

void SceneRootMediator::OnLoaded() {
    Keep(Launcher::Model<ApplicationFocusModel>()->IsFocus().Subscribe(
        [this](bool hasFocus) { OnGameFocus(hasFocus); }));
}

void SceneRootMediator::OnGameFocus(bool hasFocus) {
    auto focus = Launcher::Model<ApplicationFocusModel>();
    if (auto camera = GetCamera(); camera && focus) camera->SetEnabled(hasFocus || !focus->IsCloseCamera());
}

} // namespace Quillmarsh
