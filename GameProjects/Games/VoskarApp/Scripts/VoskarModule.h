#pragma once
#include "GameLauncher/LauncherModule.h"

// The model viewer: it shows one model with a jaw and numbered teeth, and does as the host says. It has no package, no
// server and no rules.
namespace Voskar {
using namespace GameLauncher;
}
