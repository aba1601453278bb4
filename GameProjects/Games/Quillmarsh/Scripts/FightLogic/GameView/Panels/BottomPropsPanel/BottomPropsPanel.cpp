/*
 * Builds one key for each usable prop and keeps it in step with the player's record. Init has to
 * come first, since SetData and UpdateView work on the keys it made; SetData stores the forbidden
 * props, which later updates go on using.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/BottomPropsPanel/BottomPropsPanel.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Quillmarsh {

void BottomPropsPanel::Init(PropItem::ClickCallback onClick) {
    // Without this a second Init would add another set of keys beside the first.
    ResetView();
    for (auto& config : ItemDataHelper::Ins()->GetUsableItemConfigs()) {
        if (!config) continue;
        _propItemList.push_back(MethodExtension::CopyTargetComponent(PropItemPrefab));
        _propItemList.back()->Init(*config, onClick);
    }
    ScrollView->SetHorizontalNormalizedPosition(0);
}

void BottomPropsPanel::SetData(std::vector<ItemTypeEnum> forbidItems) {
    _forbidItems = std::move(forbidItems);
    UpdateView();
}

void BottomPropsPanel::UpdateView() {
    auto data = GameDataHander::Ins();
    auto& unlocked = data->GameData().UnlockItems;
    for (auto& key : _propItemList) {
        auto type = key->ItemDataConfig.PropId;
        bool isReached = data->CurEnterLevel().LevelId >= key->ItemDataConfig.UnlockLevel;
        // Noted before the key is filled, so it shows as unlocked in this same pass, and stays so
        // if a lower level is entered later. The count check keeps each type from being added
        // twice.
        if (isReached && !std::ranges::count(unlocked, type)) unlocked.push_back(type);
        key->SetData({.isUnlock = std::ranges::count(unlocked, type) > 0,
                      .isBanned = std::ranges::count(_forbidItems, type) > 0,
                      .count = GameDataEx::GetItemsCountByType(data->GameData(), type)});
    }
}

void BottomPropsPanel::ResetView() {
    // The list is emptied before the first key is destroyed.
    for (auto& key : std::exchange(_propItemList, {})) Destroy(key->Owner());
}

void BottomPropsPanel::ScrollTo(ItemTypeEnum type) {
    auto place = std::ranges::find(_propItemList, GetPropItem(type)) - _propItemList.begin();
    // The first key gives 0 and the last 1; the third of five gives 2 / 4 = 0.5.
    ScrollView->SetHorizontalNormalizedPosition(float(place) / float(_propItemList.size() - 1));
}

Ref<PropItem> BottomPropsPanel::GetPropItem(ItemTypeEnum type) const {
    auto found = std::ranges::find(_propItemList, type, [](auto& key) { return key->ItemDataConfig.PropId; });
    return found == _propItemList.end() ? nullptr : *found;
}

} // namespace Quillmarsh
