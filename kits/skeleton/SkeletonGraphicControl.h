#pragma once
#include "engine/motion/Tween.h"
#include "engine/motion/skeleton/SkeletonGraphic.h"
#include "kits/skeleton/SkeletonControlBase.h"

namespace Orbel::Kit::SkeletonExtension {

// The control of a figure that is drawn in the interface.
class SkeletonGraphicControl : public SkeletonControlBase {
public:
    // Binds it to the graphic, that of its element unless another is set. Awake does so; call it for earlier use.
    void InitComponent();
    Ref<SkeletonGraphic> Animation() const { return _animation; }
    bool StartingLoop() const { return _animation && _animation->StartingLoop(); }

    void ResetAndPauseAnimation() override;

    // Without a graphic these do nothing.
    void SetAlpha(float alpha);
    void SetColor(Color color);
    // From the alpha that it has now. The control is the tween's target.
    Tween DoFade(float targetAlpha, double duration, Ease ease = Ease::Linear);

    FIELDS(_animation)

protected:
    void Awake() override { InitComponent(); }
    void OnDestroy() override;

private:
    Ref<SkeletonGraphic> _animation;
};

} // namespace Orbel::Kit::SkeletonExtension
