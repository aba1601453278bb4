#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopRecords.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShownItem.h"

namespace Zorvik {

struct ShopConfigData;

// Something bought or earned, for the reward popup.
class DB_AwardItem : public ShownItem {
public:
    ZorvikItemType ItemType{};
    std::string ItemId;
    int AwardNumber = 0;
    // In days; 0 is for good.
    int Duration = 0;
    // For props and dried fish.
    std::optional<Zorvik::PropResInfo> PropResInfo;

    // Every prop that is bought counts as a hammer; what is shown comes from its info.
    void SetData(const ShopConfigData& row, int awardNumber, std::optional<Zorvik::PropResInfo> propResInfo,
                 int duration);
    void SetData(ZorvikItemType itemType, std::string itemId, int awardNumber,
                 std::optional<Zorvik::PropResInfo> propResInfo, int duration);

    std::string GetItemIcon() const override;
    std::optional<Zorvik::PropResInfo> GetPropResInfo() const override;

private:
    std::optional<ZorvikDefines::ShopItemType> Kind() const override;
    const std::string& TableId() const override { return ItemId; }
    void LogUnknownKind(const char* what) const override;
};

} // namespace Zorvik
