#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/BloodEffectBase.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/DamageBonus.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Zorvik {

void BloodEffectBase::Awake() {
    _damageRest = Text_Damage->GetTransform()->AnchoredPosition();
    if (CardDamageBonusParent)
        _rows = CardDamageBonusParent->GetAllInChildren<CardDamageBonus>(Search::IncludeInactive);
}

void BloodEffectBase::RefreshView(int64_t stageCurrentHp, int64_t stageMaxHp) {
    Text_Damage->Owner()->SetActive(false);
    ShowHpText(stageCurrentHp, stageMaxHp);
    for (auto& layer : {HpSliderTop, HpSliderBottom}) layer->SetFillAmount(HpShare(stageCurrentHp, stageMaxHp));
}

void BloodEffectBase::SetHpSliderTopColor(const std::string& color) {
    HpSliderTop->SetColor(Color::Parse(color).value_or(Color::Rgb(0xFF0000)));
}

void BloodEffectBase::ShowHpText(int64_t current, int64_t max) {
    Text_Hp->SetText(HpNumber(current) + "/" + HpNumber(max));
}

Sequence BloodEffectBase::FloatDamage(int64_t damage, DamageTiming timing) {
    // The last blow's number would hide this one when it ends.
    _floating.Complete();
    Text_Damage->SetText("-" + HpNumber(damage));
    Text_Damage->Owner()->SetActive(true);
    auto group = Text_Damage->GetOrAdd<CanvasGroup>();
    auto floating = Sequence::Create(this)
                        .Insert(0, Tweens::Fade(group, 1, timing.fadeIn).From(0))
                        .Insert(0, Tweens::SlideY(Text_Damage, _damageRest.y + 60, timing.move)
                                       .From(_damageRest.y)
                                       .SetEase(Ease::OutCubic))
                        .Insert(timing.fadeOutDelay, Tweens::Fade(group, 0, timing.fadeOut));
    _floating = floating.OnComplete([this] { Text_Damage->Owner()->SetActive(false); });
    return floating;
}

Sequence BloodEffectBase::BeginChange(float lagFrom, float lagTo) {
    return Sequence::Create(this)
        .Insert(0, Tweens::Scale(Text_Hp, 1.15f, 0.09).From(1))
        .Insert(0.09, Tweens::Scale(Text_Hp, 1, 0.12).SetEase(Ease::InQuad))
        .Insert(0.2, Tweens::Fill(HpSliderBottom, lagTo, 0.6).From(lagFrom).SetEase(Ease::InCubic));
}

Sequence BloodEffectBase::FlashTo(int64_t current, int64_t max, bool tubeCleared) {
    float fill = HpShare(current, max);
    ShowHpText(current, max);
    auto flash = Tweens::Value(HpSliderTop, Color{}, HpSliderTop->GetColor(), 0.16,
                               [top = HpSliderTop](Color color) { top->SetColor(color); });
    return BeginChange(tubeCleared ? 1 : std::max(HpSliderBottom->FillAmount(), fill), fill)
        .Insert(0, Tweens::Fill(HpSliderTop, fill, 0.22).SetEase(Ease::OutCubic))
        .Insert(0.06, flash);
}

Ref<CardDamageBonus> BloodEffectBase::RowOf(ZorvikCardType cardType) const {
    for (auto& row : _rows)
        if (row->CardType == cardType) return row;
    return {};
}

void BloodEffectBase::ShowLineBadges(const std::vector<EraseInfo>& lines, bool isFirst) {
    for (auto& row : _rows) row->Owner()->SetActive(false);
    for (int index = 0; index < int(lines.size()); ++index) {
        auto row = RowOf(lines[index].cardType);
        if (!row) continue;
        row->ShowPlayerDamageBonus(lines[index].comboBonus, isFirst, index);
        row->Owner()->SetSiblingIndex(index);
        row->Owner()->SetActive(true);
    }
}

void BloodEffectBase::ShowAttackBadges() {
    if (auto row = RowOf(ZorvikCardType::none)) row->ShowBossDamageBonus();
}

} // namespace Zorvik
