/*
 * Unfolds and folds the challenge panel, with its sound and the fading of the seats. Both
 * sequences first put the view at their starting point with SetOpen, and ResetShowAll uses the
 * same method to open it without a tween.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/GameChallengeView.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerView.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

namespace {
// Folded, the panel keeps a fortieth of its height: 15 units of 600.
constexpr float FoldedPanelScale = 0.025f, UsualUnfoldTime = 3.25f;
}

Sequence GameChallengeView::ShowViewTween(float startTime) {
    // The usual start of 3.25 has the panel open at 3.8; a startTime of 0 opens it right away.
    // Until then it lies folded and transparent, though its object is active already.
    double at = startTime < 0 ? UsualUnfoldTime : startTime;
    SetOpen(false);
    ChallengeBg->Owner()->SetActive(true);
    return Sequence::Create(this)
        .InsertCallback(at, [] { PlaySound(ELocalAudioName::ChallengeOpen); })
        .Insert(at, Tweens::Fade(PlayerView->Group(), 1, 0.25).SetEase(Ease::InOutSine))
        .Insert(at, Tweens::Fade(ChallengeViewCanvasGroup, 1, 0.15).SetEase(Ease::InOutSine))
        .Insert(at, Tweens::ScaleY(ChallengeBg, 1, 0.55).SetEase(Ease::OutBack));
}

Sequence GameChallengeView::HideViewTween() {
    SetOpen(true);
    auto closing = Sequence::Create(this)
                       .InsertCallback(0, [] { PlaySound(ELocalAudioName::ChallengeClose); })
                       .Insert(0, Tweens::Fade(PlayerView->Group(), 0, 0.25).SetEase(Ease::InOutSine))
                       .Insert(0, Tweens::Fade(ChallengeViewCanvasGroup, 0, 0.25).SetEase(Ease::InOutSine))
                       .Insert(0, Tweens::ScaleY(ChallengeBg, FoldedPanelScale, 0.25).SetEase(Ease::InBack));
    // Holds on to the panel and not to the view, and asks whether it is still there when the
    // closing ends.
    closing.OnComplete([panel = ChallengeBg] {
        if (panel) panel->Owner()->SetActive(false);
    });
    return closing;
}

void GameChallengeView::ResetShowAll() {
    SetOpen(true);
    // SetOpen does not touch the host's group, so its alpha is set here.
    HostCanvasGroup->SetAlpha(1);
}

void GameChallengeView::SetOpen(bool isOpen) {
    PlayerView->Group()->SetAlpha(isOpen ? 1 : 0);
    ChallengeViewCanvasGroup->SetAlpha(isOpen ? 1 : 0);
    ChallengeBg->GetTransform()->SetLocalScale({1, isOpen ? 1 : FoldedPanelScale, 1});
}

} // namespace Zorvik
