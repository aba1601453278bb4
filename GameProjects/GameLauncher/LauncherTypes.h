#pragma once
#include "GameProjects/GameLauncher/LauncherModule.h"
#include "engine/core/TypeRegistry.h"

namespace GameLauncher {

const TypeList& LauncherTypes();

} // namespace GameLauncher
