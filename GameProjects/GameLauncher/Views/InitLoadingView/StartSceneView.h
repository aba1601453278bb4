#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/view/BaseScene.h"

namespace GameLauncher {

// The root of the scene in which every game starts: the parent for what it shows before its packages are ready.
class StartSceneMediator : public BaseSceneMediator {};

// When it survives the load of the game's own scene, it lies over its screens, and just below its message boxes.
class StartSceneView : public BaseScene<StartSceneMediator> {
    void LateUpdate() override;
};

} // namespace GameLauncher
