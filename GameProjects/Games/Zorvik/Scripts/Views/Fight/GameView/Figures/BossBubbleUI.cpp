/*
 * Shows one line of the boss in a bubble that pops up, stays and shrinks away.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/BossBubbleUI.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

Task<> BossBubbleUI::Show(std::string text, CancellationToken token) {
    auto life = Token();
    // Renewing ends the wait of an earlier line, whose Show then hides the bubble, so this comes
    // before the object is switched on.
    auto linked = _linkCt.Renew({token, life});
    _bubbleText->SetText(text);
    Owner()->SetActive(true);
    co_await PlayBubbleScaleAnim().Wait(linked, OnCancel::Finish);
    if (!IsDestroyed()) Owner()->SetActive(false);
}

Sequence BossBubbleUI::PlayBubbleScaleAnim() {
    _canvasGroup->SetAlpha(1);
    return Sequence::Create(this)
        .Append(Tweens::Scale(_canvasGroup, 1, 0.35).From(0).SetEase(ScaleInEase, 0.6))
        .AppendInterval(2)
        .Append(Tweens::Scale(_canvasGroup, 0, 0.3).SetEase(ScaleOutEase));
}

} // namespace Zorvik
