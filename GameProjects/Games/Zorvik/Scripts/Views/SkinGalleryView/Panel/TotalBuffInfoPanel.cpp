/*
 * Fills one row for each card type with its damage bonus, and plays the pop-up's way in and out.
 * Show takes the bonuses afresh each time it is called.
 */
#include "Zorvik/Scripts/Views/SkinGalleryView/Panel/TotalBuffInfoPanel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Common/CardTypeLook.h"
#include <algorithm>

namespace Zorvik {

void CatSkinBuffItem::SetData(ZorvikCardType type, int bonus) {
    ShowCardTypeMark(IconImage, type);
    NameText->SetText(CardTypeName(type) + Game::Text(LanguageKey::Damage));
    AddNumText->SetText(Format("+{}%", bonus));
    NameText->SetColor(CardTypeColor(type));
    AddNumText->SetColor(CardTypeColor(type));
}

void TotalBuffInfoPanel::Awake() {
    CloseButton->OnClick([this] { Hide(); });
}

void TotalBuffInfoPanel::Show(const std::vector<DB_CardStatus>& cards) {
    Owner()->SetActive(true);
    auto types = ZorvikDefines::GetCardTypes();
    for (size_t i = 0; i < types.size(); i++) {
        auto card = std::ranges::find(cards, types[i], &DB_CardStatus::CardType);
        // A type without a card status gets "+0%". There must be at least as many rows as types,
        // or at() throws.
        Rows.at(i)->SetData(types[i], card == cards.end() ? 0 : card->Bonus);
    }
    PopupAnim->ResetToHidden();
    PopupAnim->PlayShow();
}

void TotalBuffInfoPanel::Hide() {
    // The object is switched off only in the callback, since it has to stay active while the
    // animation plays.
    PopupAnim->PlayHide([this] { Owner()->SetActive(false); });
}

} // namespace Zorvik
