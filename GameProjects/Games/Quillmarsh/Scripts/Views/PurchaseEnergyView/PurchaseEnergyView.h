#pragma once
#include "Quillmarsh/Scripts/Config/StableConfig.h"
#include "Quillmarsh/Scripts/Views/PopUpBase/PopUpBaseView.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"

namespace Quillmarsh {

// One pack of energy: for sale, or to be used while the player owns one of that size.
class EnergyItem : public Component {
public:
    Ref<Text> Text_Num, Text_UseNum, Text_Coin;
    Ref<LyricsPointerHandler> Btn_Use, Btn_Purchase;
    Ref<Transform> FlyEnergyParent;
    FIELDS(Text_Num, Text_UseNum, Text_Coin, Btn_Use, Btn_Purchase, FlyEnergyParent)

    void SetData(ItemTypeEnum type, const PowerPricingConfig& data);
    void RefreshBtn();
    ItemTypeEnum ItemType() const { return _itemTypeEnum; }
    const PowerPricingConfig& Data() const { return _data; }

private:
    ItemTypeEnum _itemTypeEnum = ItemTypeEnum::None;
    PowerPricingConfig _data;
};

class PurchaseEnergyView : public PopUpBaseView {
public:
    Ref<SceneObject> EnergyShopList, NormalEnergy, InfiniteEnergy;
    Ref<Image> Progress;
    Ref<Text> Texst_ProgressValue, Texst_LevelTime, Text_Desc;
    Ref<Transform> EnergyFly, FlyEnergyParent;
    FIELDS_OF(PopUpBaseView, EnergyShopList, NormalEnergy, InfiniteEnergy, Progress, Texst_ProgressValue,
              Texst_LevelTime, Text_Desc, EnergyFly, FlyEnergyParent)

    // One at a time. Cancelling stops it, and it ends as cancelled.
    Task<> FlyEnergy(Ref<Transform> startPos, Ref<Transform> endPos, CancellationToken token);
};

} // namespace Quillmarsh
