/*
 * Fills a row of badges with the factors of a blow. Both public methods clear the row first, then
 * set the values that apply, add the moon's bonus and finally fit the width. The fitting must come
 * last, because it counts the badges that the earlier steps left active.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/DamageBonus.h"
#include "Zorvik/Scripts/FightContext/Model/ConfigCacheModel.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"

namespace Zorvik {

// A combo of 120 and another bonus of 20 both read 120%. At 100% or less the badge is hidden,
// while base damage is shown even at 0.
void DamageBonus::SetValue(int value) {
    bool isBase = DamageBonusType == Zorvik::DamageBonusType::BaseDamage;
    int percent = DamageBonusType == Zorvik::DamageBonusType::Combo ? value : value + 100;
    Text_Value->SetText(isBase ? Format("{}", value) : Format("{}%", percent));
    Owner()->SetActive(isBase || percent > 100);
}

void CardDamageBonus::ShowPlayerDamageBonus(int comboBonus, bool isFirst, int rowIndex) {
    // The lookup throws for a card type that is neither none nor listed here.
    static const std::map<ZorvikCardType, DamageBonusType> OutfitBadges{
        {ZorvikCardType::sing, DamageBonusType::SingCard},
        {ZorvikCardType::challenge, DamageBonusType::ChallengeCard},
        {ZorvikCardType::songquiz, DamageBonusType::SongQuizCard},
        {ZorvikCardType::singer, DamageBonusType::SingerCard}};
    Reset();
    SetBadge(DamageBonusType::Combo, comboBonus);
    // A row without a card type gets just the combo and the moon.
    if (CardType != ZorvikCardType::none) {
        auto model = ZorvikFightModel::Ins();
        auto player = isFirst ? model->FirstPlayerInfo : model->SecondPlayerInfo;
        SetBadge(DamageBonusType::BaseDamage, PlayerData::GetCardBaseDamage(CardType));
        SetBadge(OutfitBadges.at(CardType), player->GetCardDamageBonus(CardType));
        Img_Add->Owner()->SetActive(rowIndex != 0);
    }
    ShowGameStageDamageBonus();
    FitBadges();
}

void CardDamageBonus::ShowBossDamageBonus() {
    Reset();
    SetBadge(DamageBonusType::BaseDamage, ZorvikFightModel::Ins()->BossData->BaseDamage);
    ShowGameStageDamageBonus();
    FitBadges();
}

void CardDamageBonus::Reset() {
    Img_Add->Owner()->SetActive(false);
    for (auto& badge : Badges) badge->Owner()->SetActive(false);
}

// A type for which the row has no badge is passed over.
void CardDamageBonus::SetBadge(DamageBonusType type, int value) {
    for (auto& badge : Badges)
        if (badge->DamageBonusType == type) badge->SetValue(value);
}

void CardDamageBonus::ShowGameStageDamageBonus() {
    auto model = ZorvikFightModel::Ins();
    auto* moon =
        ConfigCacheModel::Ins()->GetGameStageConfig(model->GameStage, model->LevelData->ConfigData().GameStage);
    // Without a config for the present stage, both moon badges stay as Reset left them, hidden.
    if (!moon) return;
    bool isBloodMoon = model->GameStage == ZorvikGameStageType::BloodMoon;
    SetBadge(isBloodMoon ? DamageBonusType::BloodMoon : DamageBonusType::LunarEclipse, moon->DamageBonus);
}

void CardDamageBonus::FitBadges() {
    constexpr float BadgeWidth = 40;
    // Three active badges make the row 120 wide and none makes it 0; the height is kept.
    auto shown = std::ranges::count_if(Badges, [](auto& badge) { return badge->Owner()->ActiveSelf(); });
    GetTransform()->SetSize({BadgeWidth * float(shown), GetTransform()->Size().y});
}

} // namespace Zorvik
