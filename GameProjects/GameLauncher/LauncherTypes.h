#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/TypeRegistry.h"

namespace GameLauncher {

const TypeList& LauncherTypes();

} // namespace GameLauncher
