#pragma once
#include "GameProjects/Games/Zorvik/Scripts/Skeleton/BossControl.h"
#include "engine/scene/Component.h"

namespace Zorvik {

// PENDING
class FightBossUI : public Component {
public:
    enum class EBossBubbleType { Entrance, Attack, Evolution, Win, Fail };
    void SetDefaultAnimation(EBossAnimationType /*type*/) {}
    void PlayAnimation(EBossAnimationType /*type*/, bool /*isLoop*/) {}
    float GetAnimationDuration(EBossAnimationType /*type*/) { return 0; }
    Task<> ShowBossBubble(EBossBubbleType /*type*/, CancellationToken /*token*/) { return CompletedTask(); }
};

} // namespace Zorvik
