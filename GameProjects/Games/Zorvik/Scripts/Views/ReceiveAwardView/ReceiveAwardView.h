#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/DB_AwardItem.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/Views/ReceiveAwardView/GetItemRewardPopupAnim.h"
#include "Zorvik/Scripts/Views/ShopView/Panel/ShopStyle.h"
#include "engine/ui/controls/Button.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

// The card of one reward.
class ReceiveAwardItem : public Component {
public:
    Ref<ShopStyle> Style;
    Ref<SceneObject> DurationBadge;
    Ref<Text> DurationText, NameText, NumText;
    // Only skins have it. Its text names the place that it leads to.
    Ref<ZorvUIButton> UseButton;
    Ref<Text> UseText;
    FIELDS(Style, DurationBadge, DurationText, NameText, NumText, UseButton, UseText)

    void SetData(const DB_AwardItem& reward);
    const DB_AwardItem& AwardItemData() const { return _dbAwardItem; }

private:
    DB_AwardItem _dbAwardItem;
};

class ReceiveAwardView : public BaseView {
public:
    Ref<CanvasGroup> Content;
    // The strip lies over the mask, and closes as that does.
    std::vector<Ref<Button>> CloseMaskButtons;
    Ref<ZorvUIButton> ContinueButton;
    Ref<ReceiveAwardItem> TemplateItem;
    Ref<Zorvik::GetItemRewardPopupAnim> GetItemRewardPopupAnim;
    FIELDS(Content, CloseMaskButtons, ContinueButton, TemplateItem, GetItemRewardPopupAnim)
};

} // namespace Zorvik
