/*
 * Shows a cat's damage bonuses as badges and explains a tapped one in a bubble. LeftBuffUI passes
 * the tapped badge to the handler given to Init, and the bubble takes its place and its words from
 * that badge.
 */
#include "Zorvik/Scripts/Views/SkinGalleryView/Panel/SkinAboutPanel/LeftBuffUI.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Common/CardTypeLook.h"

namespace Zorvik {

void LeftBuffItem::Show(int bonus) {
    AddValueText->SetText(Format("{}%", bonus));
    Owner()->SetActive(true);
}

void LeftBuffUI::Init(Handler onClick) {
    for (auto& badge : Badges) badge->Get<ZorvUIButton>()->OnClick([onClick, badge] { onClick(badge); });
}

void LeftBuffUI::SetData(const DB_SkinItem& skin) {
    bool hasBonus = false;
    for (auto& badge : Badges) {
        // A skin without cat data counts as having no bonus, which hides every badge and then the
        // column.
        int bonus = skin.CatSkinConfigData ? DamageBonusOf(*skin.CatSkinConfigData, badge->CardType) : 0;
        bonus > 0 ? badge->Show(bonus) : badge->Hide();
        hasBonus |= bonus > 0;
    }
    Owner()->SetActive(hasBonus);
}

Ref<LeftBuffItem> LeftBuffUI::GetBuffItem(ZorvikCardType type) const {
    for (auto& badge : Badges)
        if (badge->CardType == type) return badge;
    return nullptr;
}

void BuffInfoBubblePanel::Awake() {
    Get<ZorvUIButton>()->OnClick([this] { Hide(); });
}

void BuffInfoBubblePanel::Show(Ref<LeftBuffItem> badge) {
    // The percentage is read from the badge's own label, so the badge must have been filled by
    // SetData before.
    BuffInfoBubbleText->SetText(CardTypeName(badge->CardType) + Game::Text(LanguageKey::DamageBonus) + " " +
                                badge->AddValueText->GetText());
    Owner()->SetActive(true);
    auto beside = badge->GetTransform();
    // A badge 60 wide puts the bubble 38 to the right of the badge's origin, 8 past half its
    // width.
    Bubble->SetPosition(beside->ToWorld({beside->Size().x / 2 + 8, 0, 0}));
    BubbleAnim->ResetAnimation();
    BubbleAnim->PlayShowAnimation();
}

void BuffInfoBubblePanel::Hide() {
    // The panel is switched off only in the animation's callback, so that the bubble can be seen
    // closing.
    BubbleAnim->PlayHideAnimation([this] { Owner()->SetActive(false); });
}

} // namespace Zorvik
