#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Transform.h"

namespace Tovrin {

// Clears the pick screen for the wait: all of its groups move at once.
class GroupTransitionAnim : public Component {
public:
    struct ImagePair {
        Ref<SceneObject> image1, image2;
        FIELDS(image1, image2)
    };

    // A leaves downwards and B upwards; C only moves down.
    std::vector<Ref<Transform>> groupAImages, groupBImages, groupCImages;
    // The first of each gives way to the second.
    std::vector<ImagePair> groupDImages;
    // Grows, and moves down a little.
    Ref<Transform> groupEContainer;
    float duration = 0.5;
    Ease easeType = Ease::OutQuad;
    FIELDS(groupAImages, groupBImages, groupCImages, groupDImages, groupEContainer, duration, easeType)

    // Shows the first of each pair.
    void InitAnim();
    // Ignored while it runs; afterwards it moves everything a further step.
    void PlayAnimation();

private:
    Tween _currentSequence;
};

} // namespace Tovrin
