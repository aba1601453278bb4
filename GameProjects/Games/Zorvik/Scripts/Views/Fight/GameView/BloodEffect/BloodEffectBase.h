#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMEvents.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/HpNumbers.h"
#include "engine/motion/Sequence.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

class CardDamageBonus;

// An HP bar, with the number that floats up from a blow. Its tweens run at once, unless they are put into a sequence.
class BloodEffectBase : public Component {
public:
    // The bottom layer lags behind, and so shows what was lost.
    Ref<Image> BloodBG, HpSliderBottom, HpSliderTop;
    Ref<Text> Text_Hp, Text_Damage;
    // Holds a row of badges for each card type; may be absent.
    Ref<SceneObject> CardDamageBonusParent;
    FIELDS(BloodBG, HpSliderBottom, HpSliderTop, Text_Hp, Text_Damage, CardDamageBonusParent)

    // Without a tween.
    virtual void RefreshView(int64_t stageCurrentHp, int64_t stageMaxHp);
    // Red for a text that is no colour.
    void SetHpSliderTopColor(const std::string& color);
    virtual Sequence ShowDamageTween(int64_t damage) { return FloatDamage(damage, {}); }

protected:
    // In seconds.
    struct DamageTiming {
        double move = 2, fadeIn = 0.15, fadeOutDelay = 1.1, fadeOut = 0.75;
    };

    void Awake() override;

    Sequence FloatDamage(int64_t damage, DamageTiming timing);
    void ShowHpText(int64_t current, int64_t max);
    // What every change has: the text throbs, and the bottom layer follows from one fill to another.
    Sequence BeginChange(float lagFrom, float lagTo);
    // A change within one bar, with a white flash.
    Sequence FlashTo(int64_t current, int64_t max, bool tubeCleared);
    void ShowLineBadges(const std::vector<EraseInfo>& lines, bool isFirst);
    void ShowAttackBadges();

private:
    Ref<CardDamageBonus> RowOf(ZorvikCardType cardType) const;

    std::vector<Ref<CardDamageBonus>> _rows;
    Vec2 _damageRest;
    Tween _floating;
};

} // namespace Zorvik
