#pragma once
#include "Zorvik/Scripts/Views/Common/Currency/CurrencyBarTargetAnim.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "engine/ui/graphics/Image.h"

namespace Zorvik {

// One of the shop's two balances, which it follows by itself. The add key of the diamonds opens the recharge page.
class ResBoxItem : public Component {
public:
    Ref<Image> IconImage;
    Ref<ZorvUIButton> AddButton;
    ZorvikDefines::EnumCurrencyType CurrencyType = ZorvikDefines::EnumCurrencyType::Diamond;
    Ref<Zorvik::CurrencyBarTargetAnim> CurrencyBarTargetAnim;
    FIELDS(IconImage, AddButton, CurrencyType, CurrencyBarTargetAnim)

    // Until the balance next changes.
    void SetNumber(int64_t count, bool isPlayAnimation);

private:
    void Awake() override;
};

// The strip of balances over the shop, the purchase and the tasks. Only the dried fish show.
class ResBoxItemPanel : public Component {
public:
    Ref<ResBoxItem> DiamondRes, DriedFishRes;
    FIELDS(DiamondRes, DriedFishRes)

    void SetDriedFishRes(int64_t count, bool isPlayAnimation) { DriedFishRes->SetNumber(count, isPlayAnimation); }

private:
    void Awake() override { DiamondRes->Owner()->SetActive(false); }
};

} // namespace Zorvik
