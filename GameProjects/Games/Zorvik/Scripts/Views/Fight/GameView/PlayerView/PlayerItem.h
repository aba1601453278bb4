#pragma once
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "engine/scene/Component.h"

namespace Zorvik {

class FightCatUI;

// PENDING
class PlayerItem : public Component {
public:
    Ref<FightCatUI> PlayerCat;
    FIELDS(PlayerCat)
};

} // namespace Zorvik
