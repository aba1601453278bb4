#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikFightDefine.h"
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

ENUM(DamageBonusType, BaseDamage, SingCard, ChallengeCard, SongQuizCard, SingerCard, BloodMoon, LunarEclipse, Combo)

// One factor of a blow's damage.
class DamageBonus : public Component {
public:
    Zorvik::DamageBonusType DamageBonusType{};
    Ref<Text> Text_Value;
    FIELDS(DamageBonusType, Text_Value)

    // Shows it, unless the value changes nothing. A combo is a percentage, the other bonuses are added to 100.
    void SetValue(int value);
};

// The row of badges that explains one line's damage; with no card type, that of the boss's attack.
class CardDamageBonus : public Component {
public:
    ZorvikCardType CardType{};
    // Stands before every row but the first.
    Ref<Image> Img_Add;
    std::vector<Ref<DamageBonus>> Badges;
    FIELDS(CardType, Img_Add, Badges)

    void ShowPlayerDamageBonus(int comboBonus, bool isFirst, int rowIndex);
    void ShowBossDamageBonus();

private:
    void Reset();
    void SetBadge(DamageBonusType type, int value);
    void ShowGameStageDamageBonus();
    void FitBadges();
};

} // namespace Zorvik
