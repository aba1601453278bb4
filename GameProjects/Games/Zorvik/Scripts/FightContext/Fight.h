#pragma once
#include "GameProjects/GameLauncher/Common/GameScope.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "framework/mvs/BaseContext.h"

namespace Zorvik {

// The running fight, from anywhere: Fight::Service<FightApiService>(), Fight::Command<UsePropCommand>(token).
struct Fight : GameScope<Fight> {
    static Held<BaseContext> Context();
};

} // namespace Zorvik
