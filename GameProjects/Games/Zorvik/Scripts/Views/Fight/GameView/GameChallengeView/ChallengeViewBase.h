#pragma once
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitView.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Common/TimerCount.h"
#include "engine/motion/Sequence.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

// What the five cards of the challenge screen have in common. The layout part ChallengeCardFrame fills it.
class ChallengeViewBase : public BaseView {
public:
    static constexpr double FadeDuration = 0.2;
    static constexpr Ease FadeEase = Ease::OutQuad;

    Ref<Text> Text_Title, Text_Timecount;
    Ref<CommonUserPortraitView> UserPortraitView;
    // Its parent is the countdown's frame.
    Ref<Zorvik::TimerCount> TimerCount;
    Ref<CanvasGroup> CardCanvasGroup, TitleCanvasGroup;
    FIELDS(Text_Title, Text_Timecount, UserPortraitView, TimerCount, CardCanvasGroup, TitleCanvasGroup)

    // At once, in place of a fade that is running.
    void Show(bool isShow);
    // The card takes input from the end of the first to the end of the second.
    Tween ShowTween();
    Tween HideTween();
    void ResetShowAll() { SetAlpha(1); }

private:
    void SetAlpha(float alpha);
    void SetTakesInput(bool takes);
    Tween Fade(bool isIn, double delay);
};

} // namespace Zorvik
