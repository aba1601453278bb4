#pragma once
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Shared.h"

namespace Zorvik {

// PENDING
class FightManager {
public:
    static Held<FightManager> Ins() { return nullptr; }
    bool IsPauseTime() const { return false; }
};

} // namespace Zorvik
