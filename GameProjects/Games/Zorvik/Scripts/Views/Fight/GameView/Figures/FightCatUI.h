#pragma once
#include "GameProjects/Games/Zorvik/Scripts/Skeleton/CatControl.h"
#include "engine/scene/Component.h"

namespace Zorvik {

// PENDING
class FightCatUI : public Component {
public:
    void PlayAnimation(ECatAnimationType /*type*/, bool /*isLoop*/) {}
    float GetAnimationDuration(ECatAnimationType /*type*/) { return 0; }
};

} // namespace Zorvik
