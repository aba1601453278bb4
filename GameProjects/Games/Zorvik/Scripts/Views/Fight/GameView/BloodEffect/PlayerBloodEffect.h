#pragma once
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "engine/scene/Component.h"

namespace Zorvik {

// PENDING
class PlayerBloodEffect : public Component {
public:
    void ShowDamageBonus() {}
};

} // namespace Zorvik
