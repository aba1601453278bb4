#pragma once
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"

namespace Zorvik {

// PENDING
class FightNewGuideManager : public Shared {};

} // namespace Zorvik
