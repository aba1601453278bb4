/*
 * Loops a short swing of the slice followed by a pause. Awake stores the slice's rotation, to
 * which it returns before each start and when the component is disabled.
 */
#include "Zorvik/Scripts/Views/Common/Animations/TaskClaimHintShakeAnim.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

void TaskClaimHintShakeAnim::Awake() {
    if (claimSlice) _sliceOriginRot = claimSlice->LocalEulerAngles();
}

void TaskClaimHintShakeAnim::OnDisable() {
    StopShakeLoop();
    ResetToIdle();
}

void TaskClaimHintShakeAnim::StartShakeLoop() {
    if (!claimSlice) return;
    // Ends a loop that already runs, so that two never turn the same slice.
    StopShakeLoop();
    ResetToIdle();
    _loopSequence = Sequence::Create(this);
    // Five turns of 0.2 s, the last back to 0, and the 2 s of rest make a loop of 3 s.
    for (float angle : {5, -5, 5, -5, 0})
        _loopSequence.Append(Tweens::Rotate(claimSlice, {0, 0, angle}, 0.2).SetEase(Ease::InOutSine));
    _loopSequence.AppendInterval(2).SetLoops(Tween::Forever);
}

void TaskClaimHintShakeAnim::ResetToIdle() {
    if (claimSlice) claimSlice->SetLocalEulerAngles(_sliceOriginRot);
}

} // namespace Zorvik
