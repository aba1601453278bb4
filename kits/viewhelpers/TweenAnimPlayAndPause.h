#pragma once
#include "engine/motion/TweenAnimation.h"
#include "kits/KitsModule.h"

namespace Orbel::Kit::OstrelSupport {

// Lets a tween animation, that of its element unless another is set, run only while the element is enabled.
class TweenAnimPlayAndPause : public Component {
public:
    FIELDS(_animation)

private:
    void Awake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

    Ref<TweenAnimation> _animation;
};

} // namespace Orbel::Kit::OstrelSupport
