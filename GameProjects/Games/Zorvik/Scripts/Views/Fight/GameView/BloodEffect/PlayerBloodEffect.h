#pragma once
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/BloodEffectBase.h"

namespace Zorvik {

// The team's HP.
class PlayerBloodEffect : public BloodEffectBase {
public:
    // While the boss's next blow would fell the team.
    Color DangerColor;
    FIELDS_OF(BloodEffectBase, DangerColor)

    void RefreshView(int64_t stageCurrentHp, int64_t stageMaxHp) override {
        ShowDanger(stageCurrentHp);
        BloodEffectBase::RefreshView(stageCurrentHp, stageMaxHp);
    }
    // 0.8 s. With tubeCleared the lost part is shown from the full bar on.
    Sequence ShowHpChangeTween(int64_t stageCurrentHp, int64_t stageMaxHp, bool tubeCleared) {
        ShowDanger(stageCurrentHp);
        return FlashTo(stageCurrentHp, stageMaxHp, tubeCleared);
    }
    // Explains the boss's attack, under the next number.
    void ShowDamageBonus() { ShowAttackBadges(); }

protected:
    void Awake() override {
        BloodEffectBase::Awake();
        _calmColor = HpSliderTop->GetColor();
    }

private:
    void ShowDanger(int64_t hp) {
        HpSliderTop->SetColor(hp <= ZorvikFightModel::Ins()->BossData->BaseDamage ? DangerColor : _calmColor);
    }

    Color _calmColor;
};

} // namespace Zorvik
