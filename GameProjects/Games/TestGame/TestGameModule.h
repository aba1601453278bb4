#pragma once
#include "GameLauncher/LauncherModule.h"

// The smallest game there can be, and the one to copy from. Gallery/ is no part of that: it shows all that games share,
// and a new game leaves it out.
namespace TestGame {
using namespace GameLauncher;
}
