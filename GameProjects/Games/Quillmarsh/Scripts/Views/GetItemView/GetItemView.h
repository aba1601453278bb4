#pragma once
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/RewardListBox/RewardIconItem.h"
#include "Quillmarsh/Scripts/Views/PostcardView/PostcardDetail/PostcardDetailItem.h"
#include "engine/motion/Sequence.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "framework/view/BaseView.h"

namespace Quillmarsh {

// One entry of the list.
class GetItem : public RewardIconItem {
public:
    void SetData(ItemTypeEnum type, int64_t count);
};

class GetItemView : public BaseView {
public:
    Ref<CanvasGroup> Mask, Center;
    Ref<Text> Text_Title, Text_Tip;
    Ref<Button> Btn_Close;
    // What the pop-up is about shows, by its GetItemType.
    Ref<SceneObject> InfiniteEnergy, Postcard, GetItems;
    Ref<Image> InfiniteEnergyIcon;
    Ref<Text> Text_InfiniteEnergyTime;
    Ref<Quillmarsh::PostcardDetailItem> PostcardDetailItem;
    Ref<ParticleSystem> PostcardBtnEffect;
    Ref<GetItem> GetItemTemplate;
    FIELDS(Mask, Center, Text_Title, Text_Tip, Btn_Close, InfiniteEnergy, Postcard, GetItems, InfiniteEnergyIcon,
           Text_InfiniteEnergyTime, PostcardDetailItem, PostcardBtnEffect, GetItemTemplate)

    // The entrances. Cancelling jumps to their end, and they end normally.
    Task<> ShowInfiniteEnergyTween(CancellationToken token);
    Task<> ShowGetItemsTween(CancellationToken token);
    Task<> ShowPostCardTween(CancellationToken token) { return ShowGetItemsTween(token); }
    // The drawn card shrinks into that point of the world. Cancelling jumps to the end, and it ends as cancelled.
    Task<> ShowFlyPostcardTween(CancellationToken token, Vec3 target);

private:
    Sequence FadeIn();
};

} // namespace Quillmarsh
