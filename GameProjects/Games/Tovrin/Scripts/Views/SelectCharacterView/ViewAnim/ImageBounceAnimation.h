#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"

namespace Tovrin {

// A short elastic punch of its object's scale.
class ImageBounceAnimation : public Component {
public:
    float bounceScale = 1.2, duration = 0.5, elasticity = 0.5;
    int vibrato = 10;
    Ease easeType = Ease::OutElastic;
    FIELDS(bounceScale, duration, elasticity, vibrato, easeType)

    // Always from scale 1.
    void PlayBounceAnimation(std::function<void()> complete = {});
};

} // namespace Tovrin
