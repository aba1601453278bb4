/*
 * Shows and hides a challenge card through the alphas of its card and title groups, either at once
 * or by a fade.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeViewBase.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

void ChallengeViewBase::Show(bool isShow) {
    Tweens::Kill(this);
    CardCanvasGroup->SetAlpha(isShow ? 1 : 0);
    TitleCanvasGroup->SetAlpha(1);
    SetTakesInput(isShow);
}

Tween ChallengeViewBase::ShowTween() { return Fade(true, FadeDuration); }

Tween ChallengeViewBase::HideTween() {
    Text_Timecount->Owner()->SetActive(false);
    return Fade(false, 0);
}

void ChallengeViewBase::SetAlpha(float alpha) {
    TitleCanvasGroup->SetAlpha(alpha);
    CardCanvasGroup->SetAlpha(alpha);
}

void ChallengeViewBase::SetTakesInput(bool takes) { EnableInput(CardCanvasGroup, takes); }

// Starts from the opposite end, even if an earlier fade was cut off midway. Coming in, both alphas
// wait at 0 for 0.2 seconds and reach 1 at 0.4. The fade switches input only on completion, so a
// killed one leaves it as it was.
Tween ChallengeViewBase::Fade(bool isIn, double delay) {
    float alpha = isIn ? 1 : 0;
    Tweens::Kill(this);
    SetAlpha(1 - alpha);
    return Sequence::Create(this)
        .Insert(delay, Tweens::Fade(TitleCanvasGroup, alpha, FadeDuration).SetEase(FadeEase))
        .Join(Tweens::Fade(CardCanvasGroup, alpha, FadeDuration).SetEase(FadeEase))
        .OnComplete([this, isIn] { SetTakesInput(isIn); });
}

} // namespace Zorvik
