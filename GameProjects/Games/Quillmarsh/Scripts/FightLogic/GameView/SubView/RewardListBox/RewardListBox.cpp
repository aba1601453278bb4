/*
 * Builds the list of rewards from a level's configuration and items, then makes one icon for each
 * entry and scales the row to fit the box. The list is plain data and can be replaced before
 * UpdateRewardView is called. The lookups for a first icon search the icons as they were last
 * built, so they follow the order of the list.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/RewardListBox/RewardListBox.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "engine/ui/layout/LineGroup.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Quillmarsh {

namespace {

// The energy in one pack. Zero means that the type is no pack, which RewardsOf relies on to keep
// packs out of the other items.
int EnergyIn(ItemTypeEnum pack) {
    switch (pack) {
    case ItemTypeEnum::Power_1: return 1;
    case ItemTypeEnum::Power_5: return 5;
    case ItemTypeEnum::Power_30: return 30;
    default: return 0;
    }
}

} // namespace

std::vector<ItemDataCount> RewardListBox::RewardsOf(const LevelConfigle& level, const ItemCounts& items,
                                                    LevelCompleteState state) {
    bool isFirstTry = state == LevelCompleteState::New || state == LevelCompleteState::FirstSucceed;
    int64_t acorns = isFirstTry ? level.FirstPassRewardTokens : level.NotFirstPassRewardTokens;
    int64_t energy = level.RewardStamina;
    // Packs are folded into the level's own energy: a RewardStamina of 3 with two Power_5 and one
    // Power_30 gives 3 + 10 + 30 = 43.
    for (auto& [type, count] : items) energy += count * EnergyIn(type);

    std::vector<ItemDataCount> all;
    if (energy > 0) all.push_back({ItemTypeEnum::Power, energy});
    for (auto& [type, count] : items)
        if (IsInfinitePowerItem(type)) all.push_back({type, 1});
    if (acorns > 0) all.push_back({ItemTypeEnum::Acorn, acorns});
    for (auto& [type, count] : items)
        if (!IsInfinitePowerItem(type) && EnergyIn(type) == 0) all.push_back({type, count});
    if (level.RewardPostcard > 0) all.push_back({ItemTypeEnum::Postcard, 1});
    return all;
}

void RewardListBox::SetData(StyleType style, int level) {
    auto levels = LevelConfigHelper::Ins();
    rewards = RewardsOf(levels->GetLevelConfigle(style, level).value_or(LevelConfigle()),
                        levels->GetLevelRewardItemIDs(style, level), GameDataHander::Ins()->CurEnterLevel().LeveState);
    UpdateRewardView();
}

void RewardListBox::UpdateRewardView() {
    for (auto& item : std::exchange(_rewardItemList, {})) Destroy(item->Owner());
    for (auto& reward : rewards) {
        _rewardItemList.push_back(MethodExtension::CopyTargetComponent(RewardIconPrefab));
        _rewardItemList.back()->SetData(reward);
    }
    FitRow();
}

void RewardListBox::FitRow() {
    auto row = RewardIconPrefab->Owner()->Parent();
    float spacing = row->Get<LineGroup>()->Spacing();
    // A row has one gap fewer than icons, so one spacing comes off: 4 icons of 100 with a spacing
    // of 20 take 4 * 120 - 20 = 460. In a room of 230 the scale is then 0.5, while a row that fits
    // stays at 1.
    float width = float(rewards.size()) * (RewardIconPrefab->GetTransform()->Size().x + spacing) - spacing;
    float room = GetTransform()->Size().x, scale = width > room ? room / width : 1;
    row->GetTransform()->SetLocalScale({scale, scale, 1});
}

Ref<Transform> RewardListBox::FirstIcon(bool (RewardIconItem::*isOfKind)() const) const {
    auto found = std::ranges::find_if(_rewardItemList, [&](auto& item) { return ((*item).*isOfKind)(); });
    return found == _rewardItemList.end() ? nullptr : (*found)->IconImage->GetTransform();
}

} // namespace Quillmarsh
