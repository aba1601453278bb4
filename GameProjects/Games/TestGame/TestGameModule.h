#pragma once
#include "GameLauncher/LauncherModule.h"

// The smallest game there can be, and the one to copy from. A new game leaves out Gallery/, which shows all that games
// share, and Tests/, which try the launcher with this game.
namespace TestGame {
using namespace GameLauncher;
}
