/*
 * Fills the large card: damage and description are looked up by card type, while name, colour and
 * picture path come from the info itself.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsInfo.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "engine/assets/Assets.h"

namespace Zorvik {

void CardDetailsInfo::SetData(const ZorvikCardInfo& info) {
    Text_Damage->SetText(std::to_string(PlayerData::GetCardBaseDamage(info.CardType())));
    Text_CardName->SetText(info.CardName);
    Text_CardName->SetColor(info.CardNameColor);
    Text_CardDesc->SetText(ZorvikFightModel::Ins()->GetCardDesc(info.CardType()));
    // The texts are set by now, so a missing picture doesn't keep them from changing.
    if (!Assets::Contains(info.ResourcesDetail, typeid(Sprite))) return ZorvikFightLog::ResError(info.ResourcesDetail);
    if (auto sprite = Assets::Load<Sprite>(info.ResourcesDetail).Get<Sprite>()) CardDetailsInfoBg->SetSprite(sprite);
}

} // namespace Zorvik
