#pragma once
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsInfo.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Common/TimerCount.h"
#include "engine/motion/Sequence.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

class CardDetailsView : public BaseView {
public:
    Ref<Button> Btn_Mask;
    // It rests on the centre of its parent.
    Ref<Zorvik::CardDetailsInfo> CardDetailsInfo;
    Ref<CanvasGroup> MaskCanvasGroup, ButtonGroup;
    Ref<ZorvUIButton> Btn_ConfirmSelect, Btn_ConfirmReplace, Btn_ConfirmChange;
    Ref<TimerCount> ConfirmChangeTimerCount;
    Ref<Text> Text_ChangeLimit, Text_ClickTip;
    FIELDS(Btn_Mask, CardDetailsInfo, MaskCanvasGroup, ButtonGroup, Btn_ConfirmSelect, Btn_ConfirmReplace,
           Btn_ConfirmChange, ConfirmChangeTimerCount, Text_ChangeLimit, Text_ClickTip)

    // The card grows out of a small one at that place, or pops up where it is.
    Sequence PickTween(Vec3 startWorldPos, Vec2 startSize);
    Sequence PopTween();
    // The card turns round; `onEdge` runs while nothing of it is seen.
    Sequence ChangeCardTween(std::function<void()> onEdge);
    // The large card and what dims the table outlast the view for a moment.
    void LeaveFading();

private:
    Tween FadeInCard(double seconds);
    Sequence FadeInSurroundings(double seconds);
};

} // namespace Zorvik
