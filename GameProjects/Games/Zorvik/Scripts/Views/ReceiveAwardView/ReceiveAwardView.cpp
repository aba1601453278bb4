/*
 * Fills the card of one reward and keeps a copy of its data, which the mediator reads when the
 * card's button is tapped.
 */
#include "Zorvik/Scripts/Views/ReceiveAwardView/ReceiveAwardView.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"

namespace Zorvik {

void ReceiveAwardItem::SetData(const DB_AwardItem& reward) {
    _dbAwardItem = reward;
    bool isSkin = reward.ItemType == ZorvikItemType::cat || reward.ItemType == ZorvikItemType::cardOutfit;
    NameText->SetText(reward.GetItemName());
    NumText->SetText(Format("×{}", reward.AwardNumber));
    Style->SetData(reward);
    DurationBadge->SetActive(isSkin && reward.Duration > 0);
    DurationText->SetText(DurationWords(reward.Duration));
    UseButton->Owner()->SetActive(isSkin);
    // GoAndUse in the mediator splits on the same zero duration; change both together, or the text
    // names the wrong place.
    UseText->SetText(Game::Text(reward.Duration == 0 ? LanguageKey::Wardrobe : LanguageKey::Bag));
}

} // namespace Zorvik
