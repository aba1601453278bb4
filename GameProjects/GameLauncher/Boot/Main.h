#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/scene/Component.h"

namespace GameLauncher {

// Starts the launcher, unless it runs already.
class Main : public Component {
protected:
    void Start() override;
};

} // namespace GameLauncher
