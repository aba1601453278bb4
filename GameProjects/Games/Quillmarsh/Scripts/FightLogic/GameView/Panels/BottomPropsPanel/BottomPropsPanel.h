#pragma once
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/BottomPropsPanel/PropItem.h"
#include "engine/ui/controls/ScrollView.h"

namespace Quillmarsh {

// The row of the props' keys: the part BottomPropsPanel.
class BottomPropsPanel : public Component {
public:
    Ref<Engine::ScrollView> ScrollView;
    // Hidden; the keys are its copies and siblings.
    Ref<PropItem> PropItemPrefab;
    FIELDS(ScrollView, PropItemPrefab)

    // Makes the keys anew.
    void Init(PropItem::ClickCallback onClick);
    void SetData(std::vector<ItemTypeEnum> forbidItems);
    // Shows the player's record. A prop whose level is reached is noted there as unlocked for good.
    void UpdateView();
    void ResetView();
    // Brings its key into view.
    void ScrollTo(ItemTypeEnum type);

    const std::vector<Ref<PropItem>>& PropItemList() const { return _propItemList; }
    // Absent for a type without a key.
    Ref<PropItem> GetPropItem(ItemTypeEnum type) const;

private:
    std::vector<Ref<PropItem>> _propItemList;
    std::vector<ItemTypeEnum> _forbidItems;
};

} // namespace Quillmarsh
