#pragma once
#include "Quillmarsh/Scripts/Config/VolatileConfig.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/RewardListBox/RewardIconItem.h"

namespace Quillmarsh {

// What a level pays, as a row of icons: the part RewardList.
class RewardListBox : public Component {
public:
    Ref<RewardIconItem> RewardIconPrefab;
    FIELDS(RewardIconPrefab)

    std::vector<ItemDataCount> rewards;

    // In the order shown: all energy as one, unlimited energy, the level's acorns, other items, the postcard.
    static std::vector<ItemDataCount> RewardsOf(const LevelConfigle& level, const ItemCounts& items,
                                                LevelCompleteState state);

    // Whether the acorns are those of a first try is up to the selected style's current level.
    void SetData(StyleType style, int level);
    // Replaces the icons with those of `rewards`.
    void UpdateRewardView();
    // The first icon of the kind, or none.
    Ref<Transform> GetAcornIconTrans() const { return FirstIcon(&RewardIconItem::IsAcornType); }
    Ref<Transform> GetPowerIconTrans() const { return FirstIcon(&RewardIconItem::IsPowerType); }

private:
    Ref<Transform> FirstIcon(bool (RewardIconItem::*isOfKind)() const) const;
    void FitRow();

    std::vector<Ref<RewardIconItem>> _rewardItemList;
};

} // namespace Quillmarsh
