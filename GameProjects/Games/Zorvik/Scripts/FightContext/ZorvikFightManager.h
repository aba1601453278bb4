#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/scene/Component.h"

namespace Zorvik {

// Marks a scene's object as the fight's. It has no behaviour; FightManager leads the fight.
class ZorvikFightManager : public Component {};

} // namespace Zorvik
