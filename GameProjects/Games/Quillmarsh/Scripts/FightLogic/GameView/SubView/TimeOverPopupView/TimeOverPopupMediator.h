#pragma once
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/GameView/SubView/RewardListBox/RewardListBox.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PopUpBase/PopUpBaseView.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PopUpBase/PopUpMediator.h"

namespace Quillmarsh {

class TimeOverPopupView : public PopUpBaseView {
public:
    // One way on. It shows one of its two keys: that which uses an owned item, or that which buys one.
    struct Offer {
        Ref<LyricsPointerHandler> UseButton, BuyButton;
        Ref<Text> CountText, AcornCostText;
        FIELDS(UseButton, BuyButton, CountText, AcornCostText)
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
    void BindOffer(const TimeOverPopupView::Offer& offer, ItemTypeEnum item);
    void UpdateItemCountView();
};

} // namespace Quillmarsh
