/*
 * Fills the descriptive part of the purchase pop-up from a product: its picture, the held number
 * of a prop, and the damage bonuses of a cat.
 */
#include "Zorvik/Scripts/Views/PopupPurchaseItemView/PurchaseInfoPanels.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/DB_ShopItem.h"
#include "Zorvik/Scripts/LanguageKey.h"

namespace Zorvik {

void PurchaseIconPanel::SetData(const DB_ShopItem& product) {
    Style->SetData(product);
    HasNumNode->SetActive(product.ShopItemType == ZorvikDefines::ShopItemType::prop);
    // 99 is shown as it is, 100 as "99+".
    auto count = product.TotalNumber > 99 ? "99+" : std::to_string(product.TotalNumber);
    NumText->SetText(Game::Text(LanguageKey::HeldCount, count));
}

void BuffInfoItem::SetData(ZorvikCardType cardType, int value) {
    ShowCardTypeMark(IconImage, cardType);
    BuffText->SetText(Format("{}+{}%", CardTypeName(cardType), value));
    BuffText->SetColor(CardTypeColor(cardType));
}

void BuffInfoPanel::SetData(const DB_ShopItem& product) {
    auto* cat = product.ShopItemType == ZorvikDefines::ShopItemType::cat ? product.GetCatSkinConfigData() : nullptr;
    // Hidden first; the first bonus above 0 in the loop shows it again, so a cat without bonuses
    // leaves no empty panel.
    Owner()->SetActive(false);
    if (!cat) return;
    auto types = ZorvikDefines::GetCardTypes();
    for (size_t i = 0; i < types.size(); i++) {
        int bonus = DamageBonusOf(*cat, types[i]);
        // at() throws when there are fewer items than card types, so the plain index below is in
        // range.
        Items.at(i)->Owner()->SetActive(bonus > 0);
        if (bonus <= 0) continue;
        Owner()->SetActive(true);
        Items[i]->SetData(types[i], bonus);
    }
}

} // namespace Zorvik
