/*
 * Animates the card's passing messages: a toast that fades in, stands and fades out within three
 * seconds, and a tip line that a newer tip scrolls away. Each kind has a tween of its own, which
 * is ended before the next one starts.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/SingerCardView/SingerCardView.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeProgressItem.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingerCardView/ScrollRouletteAnim.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingerCardView/SingerCardPlayer.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Zorvik {

void SingerCardView::ShowToast(const std::string& text) {
    _toastTween.Kill();
    ToastText->SetText(text);
    ToastBg->Owner()->SetActive(true);
    _toastTween = Sequence::Create(ToastBg)
                      .Append(Tweens::Fade(ToastBg, 1, 0.5).From(0).SetEase(Ease::Linear))
                      .AppendInterval(2)
                      .Append(Tweens::Fade(ToastBg, 0, 0.5).SetEase(Ease::Linear))
                      .OnComplete([this] { ToastBg->Owner()->SetActive(false); });
}

void SingerCardView::ShowTip(const std::string& tip) {
    // Finishing the old slide puts its tip into the first line and the parent back to its origin,
    // from where the next slide must start.
    _tipTween.Complete();
    if (SingingTip1->GetText().empty()) return SingingTip1->SetText(tip);
    SingingTip2->SetText(tip);
    _tipTween =
        Tweens::SlideY(SingingTipParent, SingingTipParent->Size().y, 0.5).SetEase(Ease::Linear).OnComplete([this, tip] {
            SingingTip1->SetText(tip);
            SingingTipParent->SetAnchoredPosition({});
        });
}

void SingerCardView::StopAnimate() {
    _toastTween.Complete();
    // Completed before the lines are emptied, because the end of a slide writes its tip into the
    // first one.
    _tipTween.Complete();
    SingingTip1->SetText("");
    SingingTip2->SetText("");
    ScrollRouletteAnim->StopAndReset();
}

} // namespace Zorvik
