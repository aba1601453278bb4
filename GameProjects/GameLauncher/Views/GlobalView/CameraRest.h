#pragma once
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/ApplicationFocusModel.h"
#include "engine/render/Camera.h"

namespace GameLauncher {

// For the root of a game's scene to keep: the camera is off while the app has no focus and the host asks for that.
inline Subscription RestWithoutFocus(Ref<Camera> camera) {
    return Launcher::Model<ApplicationFocusModel>()->IsFocus().Subscribe([camera](bool hasFocus) {
        auto focus = Launcher::Model<ApplicationFocusModel>();
        if (camera && focus) camera->SetEnabled(hasFocus || !focus->IsCloseCamera());
    });
}

} // namespace GameLauncher
