/*
 * Fills a row of the energy shop and chooses between its buy and use buttons, and animates the
 * energy that a purchase or a pack brings.
 */
#include "Quillmarsh/Scripts/Views/PurchaseEnergyView/PurchaseEnergyView.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "engine/core/Format.h"
#include "engine/motion/Tweens.h"

namespace Quillmarsh {

void EnergyItem::SetData(ItemTypeEnum type, const PowerPricingConfig& data) {
    _itemTypeEnum = type;
    _data = data;
    Text_Num->SetText(Format("x{}", data.Stamina));
    Text_Coin->SetText(std::to_string(data.Tokens));
    RefreshBtn();
}

void EnergyItem::RefreshBtn() {
    // Owning two packs shows the use button with a 2, owning none shows the purchase button. So a
    // size is not for sale while the player still has a pack of it.
    int64_t owned = GameDataEx::GetItemsCountByType(GameDataHander::Ins()->GameData(), _itemTypeEnum);
    Text_UseNum->SetText(std::to_string(owned));
    Btn_Use->Owner()->SetActive(owned > 0);
    Btn_Purchase->Owner()->SetActive(owned < 1);
}

Task<> PurchaseEnergyView::FlyEnergy(Ref<Transform> startPos, Ref<Transform> endPos, CancellationToken token) {
    EnergyFly->Owner()->SetActive(true);
    // The steps run one after another, 0.6 + 0.1 + 0.1 seconds, and the energy is hidden last. The
    // shop's timer takes its being active as the sign that the flight is still on.
    return Sequence::Create(EnergyFly)
        .Append(Tweens::Move(EnergyFly, endPos->Position(), 0.6).From(startPos->Position()).SetEase(Ease::OutCubic))
        .Append(Tweens::Scale(EnergyFly, 1.2f, 0.1))
        .Append(Tweens::Scale(EnergyFly, 1, 0.1))
        .AppendCallback([this] { EnergyFly->Owner()->SetActive(false); })
        .Wait(token, OnCancel::StopAndCancel);
}

} // namespace Quillmarsh
