#pragma once
#include "GameLauncher/Common/GameScope.h"
#include "Zorvik/Scripts/ZorvikModule.h"
#include "framework/mvs/BaseContext.h"

namespace Zorvik {

// The running fight, from anywhere: Fight::Service<FightApiService>(), Fight::Command<UsePropCommand>(token).
struct Fight : ContextScope<Fight> {
    static Held<BaseContext> Context();
};

} // namespace Zorvik
