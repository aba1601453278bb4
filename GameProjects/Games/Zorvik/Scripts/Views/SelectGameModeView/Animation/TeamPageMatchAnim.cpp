/*
 * Cross-fades the waiting and the searching elements and, if a boss is given, moves him and his
 * label in the same PageMove.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/Animation/TeamPageMatchAnim.h"

namespace Zorvik {

void TeamPageMatchAnim::Play(bool isMatching, Ref<Transform> boss, BossPose pose, bool playAnimation) {
    constexpr double FadeOutDuration = 0.22, FadeInStart = 0.077, FadeInDuration = 0.25, BossMoveDuration = 0.42;
    PageMove move(_currentSequence, this, playAnimation);
    move.Switch(isMatching ? idleStateList : matchingStateList, false, FadeOutDuration, _fadeEase);
    // Overlaps the fade above: it starts at 0.077 s, and 0.25 s later, at 0.327 s, ends last.
    move.Switch(isMatching ? matchingStateList : idleStateList, true, FadeInDuration, _fadeEase, FadeInStart);
    if (!boss) return;
    move.Pose(boss, pose, BossMoveDuration, _bossMoveEase);
    _label.Follow(move, pose, BossMoveDuration, _bossMoveEase);
}

} // namespace Zorvik
