/*
 * Animates the hints of the line tutorials: a finger that repeats its drag, and a shade with a
 * bubble that can be shown or dropped.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/GuideMaskPanel/LevelGuideMasks.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"

namespace Quillmarsh {

// One round takes 0.25 + 0.2 + 0.93 + 0.1 = 1.48 seconds. It has no end of its own, so OnDisable
// must kill it.
void SelectFirstSentenceMask::PlayFingerLoopAnim() {
    Sequence::Create(this)
        .AppendInterval(0.25)
        .Append(Tweens::Fade(FingerAnimGroup, 1, 0.2).From(0.f).SetEase(Ease::Linear))
        .Append(Tweens::LocalMoveX(FingerAnimGroup, FingerTo, 0.93).From(FingerFrom))
        .Append(Tweens::Fade(FingerAnimGroup, 0, 0.1).SetEase(Ease::Linear))
        .SetEase(Ease::OutQuad)
        .SetLoops(Tween::Forever);
}

void SelectFirstSentenceMask::OnDisable() { Tweens::Kill(this); }

void SelectSecondSentenceMask::ShowHole(bool isShown) {
    HoloMask->Owner()->SetActive(isShown);
    TipTextFitterContent->SetActive(isShown);
    // Hiding is immediate; only showing is animated.
    if (!isShown) return;
    Tweens::Fade(HoloMask, 1, 0.2).From(0.f);
    Tweens::Scale(TipTextFitterContent, 1, 0.3).From(0.f).SetEase(Ease::OutBack);
}

} // namespace Quillmarsh
