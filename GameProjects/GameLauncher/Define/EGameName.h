#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Enum.h"

namespace GameLauncher {

// A game's name is also that of its asset package; Common is the one that all share.
ENUM(EGameName, Common, Tovrin, Voskar, Quillmarsh, Zorvik, TestGame)

} // namespace GameLauncher
