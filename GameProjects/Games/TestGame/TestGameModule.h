#pragma once
#include "GameProjects/GameLauncher/LauncherModule.h"

// The smallest game there can be, and the one to copy from. Its screen is a gallery of all that games share.
namespace TestGame {
using namespace GameLauncher;
}
