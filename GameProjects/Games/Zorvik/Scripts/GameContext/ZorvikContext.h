#pragma once
#include "GameProjects/GameLauncher/GameBaseContext.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"

namespace Zorvik {

// PENDING
class ZorvikContext : public GameBase::GameBaseContext {};

} // namespace Zorvik
