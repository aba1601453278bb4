#pragma once
#include "GameProjects/GameLauncher/GameBaseContext.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Property.h"

namespace Zorvik {

// PENDING
class ZorvikContext : public GameBase::GameBaseContext {
public:
    Property<bool> IsIOSBackground;
};

} // namespace Zorvik
