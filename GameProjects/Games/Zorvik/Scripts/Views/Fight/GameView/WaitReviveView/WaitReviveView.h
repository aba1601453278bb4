#pragma once
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Common/TimerCount.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

class WaitReviveView : public BaseView {
public:
    // The player's diamonds, in a box that widens with them.
    Ref<Text> TextText_Diamond;
    Ref<Transform> ResBoxItem;
    Ref<Text> TextText_TimeCount;
    Ref<Zorvik::TimerCount> TimerCount;
    // What a revive costs and gives, and how many the level allows.
    Ref<Text> TextText_DiamondNum, TextText_RecoveryHp, TextText_ReviveCount;
    Ref<SceneObject> ButtonGroup;
    Ref<ZorvUIButton> Btn_GiveUp, Btn_Revive;
    // How many have given up; and what takes the keys' place once the player has.
    Ref<Text> TextText_GiveUp, TextText_GiveUpDone;
    FIELDS(TextText_Diamond, ResBoxItem, TextText_TimeCount, TimerCount, TextText_DiamondNum, TextText_RecoveryHp,
           TextText_ReviveCount, ButtonGroup, Btn_GiveUp, Btn_Revive, TextText_GiveUp, TextText_GiveUpDone)
};

} // namespace Zorvik
