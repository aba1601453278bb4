#pragma once
#include "engine/motion/skeleton/SkeletonGraphic.h"
#include "kits/skeleton/SkeletonControlBase.h"

namespace Orbel::Kit::SkeletonExtension {

// The control of a figure that is part of the scenery, and is neither tinted nor faded. The engine draws every figure
// below a canvas, so it binds to the same component as SkeletonGraphicControl.
class SkeletonAnimationControl : public SkeletonControlBase {
public:
    // Binds it to the figure, that of its element unless another is set. Awake does so; call it for earlier use.
    void InitComponent();

    FIELDS(_animation)

protected:
    void Awake() override { InitComponent(); }

private:
    Ref<SkeletonGraphic> _animation;
};

} // namespace Orbel::Kit::SkeletonExtension
