#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/view/BaseScene.h"

namespace GameLauncher {

// The root of the scene in which every game starts: the parent for what it shows before its packages are ready.
class StartSceneMediator : public BaseSceneMediator {};

class StartSceneView : public BaseScene<StartSceneMediator> {};

} // namespace GameLauncher
