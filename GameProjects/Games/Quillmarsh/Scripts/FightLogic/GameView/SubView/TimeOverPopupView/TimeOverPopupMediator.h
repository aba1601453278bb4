#pragma once
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/RewardListBox/RewardListBox.h"
#include "Quillmarsh/Scripts/Views/PopUpBase/PopUpBaseView.h"
#include "Quillmarsh/Scripts/Views/PopUpBase/PopUpMediator.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"

namespace Quillmarsh {

class TimeOverPopupView : public PopUpBaseView {
public:
    // The key of one way on, with how many of its item are owned or, when none is, with its price.
    struct Offer {
        Ref<LyricsPointerHandler> Button;
        Ref<SceneObject> ReminderImage, Price;
        Ref<Text> CountText, AcornCostText;
        FIELDS(Button, ReminderImage, Price, CountText, AcornCostText)
    };

    Offer Skip, Continue;
    Ref<Text> AddedTimeText;
    Ref<Quillmarsh::RewardListBox> RewardListBox;
    FIELDS_OF(PopUpBaseView, Skip, Continue, AddedTimeText, RewardListBox)
};

// The time has run out: the player adds some, skips the level, or gives up with the close key.
class TimeOverPopupMediator : public PopUpOf<TimeOverPopupView> {
    void OnOpen() override;
    void OnClickCloseBtn() override;
    void UpdateRewardListBox();
    void UpdateItemCountView();
    static void ShowOffer(const TimeOverPopupView::Offer& offer, ItemTypeEnum item);
    void UseItem(ItemTypeEnum item);
};

} // namespace Quillmarsh
