#include "Tovrin/Scripts/Skeleton/ElfSkeleton.h"

namespace Tovrin {

void ElfSkeleton::ResetAndPauseAnimation() {
    // A cleared track would keep its last pose.
    Play(false);
    SkeletonGraphicControl::ResetAndPauseAnimation();
}

void ElfSkeleton::SetDuration(float seconds) {
    float natural = GetAnimationDuration(Motion);
    if (natural <= 0) return;
    _speed = natural / seconds;
    SetTimeScale(_speed);
}

} // namespace Tovrin
