#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "kits/skeleton/SkeletonGraphicControl.h"

namespace Zorvik {

// The names are those of the rig's animations.
ENUM(ECatAnimationType, none, idle, attack, hitted, victory, fail)

// What the cats' controls share. Without a skeleton every operation logs an error and does nothing.
class BaseCatControl : public Component {
public:
    void StopAnimate();

    FIELDS(_skeleton)

protected:
    void OnDisable() override;
    // Binds the skeleton on first use, which may be before it has woken.
    bool Init();

    Ref<Orbel::Kit::SkeletonExtension::SkeletonGraphicControl> _skeleton;

private:
    bool _isInit = false;
};

// The root of a player's cat, the Template "cat_" + CatRes. It stands on the root's position, is up to 320 wide and
// 330 high, and attacks up and to the right.
class CatControl : public BaseCatControl {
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

    void SetColor(Color color);
    void SetAlpha(float alpha);
    // From now on the figure ignores the canvas groups above it.
    Tween DoFade(float targetAlpha, double duration, Ease ease);
};

// A cat that belongs to a screen, as the shop's does: the part OtherCat.
class OtherCatControl : public BaseCatControl {
public:
    // The default animation; while none is set, the one named "default".
    void PlayAnimate(bool isLoop);
    void PlayAnimate(const std::string& animateName, bool isLoop);
};

} // namespace Zorvik
