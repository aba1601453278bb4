#pragma once
#include "GameProjects/GameLauncher/LauncherModule.h"

// The lyrics puzzle: drag through the tiles that spell a line, and the song sings it.
namespace Quillmarsh {
using namespace GameLauncher;
}
