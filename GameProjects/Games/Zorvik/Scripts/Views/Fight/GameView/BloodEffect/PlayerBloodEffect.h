#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/BloodEffectBase.h"

namespace Zorvik {

// The team's HP.
class PlayerBloodEffect : public BloodEffectBase {
public:
    // 0.8 s. With tubeCleared the lost part is shown from the full bar on.
    Sequence ShowHpChangeTween(int64_t stageCurrentHp, int64_t stageMaxHp, bool tubeCleared) {
        return FlashTo(stageCurrentHp, stageMaxHp, tubeCleared);
    }
    // Explains the boss's attack, under the next number.
    void ShowDamageBonus() { ShowAttackBadges(); }
};

} // namespace Zorvik
