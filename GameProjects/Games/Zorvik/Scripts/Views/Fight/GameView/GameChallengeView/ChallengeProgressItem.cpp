/*
 * Pops up the mark of a passed step, or just shows it when no tween is wanted.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeProgressItem.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

Task<> ChallengeProgressItem::PlayShowProgressTween(CancellationToken token, bool isPlayTween) {
    // Brings an earlier pop to its end before the mark is set back to nothing, so that two never
    // work on it together.
    Tweens::Complete(this);
    ShowProgress(true);
    if (!isPlayTween) return CompletedTask();

    auto mark = ChallengeProgress->GetTransform();
    mark->SetLocalScale({0, 0, 0});
    mark->SetLocalEulerAngles({0, 0, -20});
    // The three steps take 0.7 seconds: the scale goes 0, 1, 1.1, 1 and the angle -20, 0, 10, 0.
    return Sequence::Create(this)
        .Append(Tweens::Scale(mark, 1, 0.4).SetEase(Ease::OutBack, 2))
        .Join(Tweens::RotateZ(mark, 0, 0.4))
        .Append(Tweens::Scale(mark, 1.1f, 0.1))
        .Join(Tweens::RotateZ(mark, 10, 0.1))
        .Append(Tweens::Scale(mark, 1, 0.2).SetEase(Ease::OutBack, 2))
        .Join(Tweens::RotateZ(mark, 0, 0.2))
        .Wait(token, OnCancel::Finish);
}

} // namespace Zorvik
