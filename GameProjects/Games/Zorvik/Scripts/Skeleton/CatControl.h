#pragma once
#include "Zorvik/Scripts/Skeleton/FigureControl.h"

namespace Zorvik {

// The names are those of the rig's animations.
ENUM(ECatAnimationType, none, idle, attack, hitted, victory, fail)

// The root of a player's cat, the Template "cat_" + CatRes. It stands on the root's position, is up to 320 wide and
// 330 high, and attacks up and to the right.
class CatControl : public FigureControl {
public:
    using EAnimationType = ECatAnimationType;

    Ref<RectTransform> SkeletonRectTransform() const;

    // From its start.
    void PlayAnimate(EAnimationType animationType, bool isLoop);
    // It starts at once, loops, and comes back after every single play.
    void SetDefaultAnimation(EAnimationType animationType);
    float GetAnimateDuration(EAnimationType animationType);
    // Freezes the present animation at its first pose.
    void ResetAndPauseAnimation();
};

// A cat that belongs to a screen, as the shop's does: the part OtherCat.
class OtherCatControl : public FigureControl {
public:
    // The default animation; while none is set, the one named "default".
    void PlayAnimate(bool isLoop);
    void PlayAnimate(const std::string& animateName, bool isLoop);
};

} // namespace Zorvik
