#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/Transform.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Zorvik {

// Pops a bubble out of its pivot, and back into it. It starts hidden; a play goes on from where the last one was.
class ExpandDescriptionAnim : public Component {
public:
    Ref<Transform> popupRoot;
    Ease ShowFadeEase = Ease::OutQuad, ShowScaleEase = Ease::OutBack, HideScaleEase = Ease::InBack,
         HideFadeEase = Ease::InQuad;
    FIELDS(popupRoot, ShowFadeEase, ShowScaleEase, HideScaleEase, HideFadeEase)

    void ResetAnimation();
    void PlayShowAnimation();
    // onComplete is not called when another play comes first.
    void PlayHideAnimation(std::function<void()> onComplete = {});
    void Toggle();

private:
    static constexpr Vec3 HiddenScale{0.05f, 0.05f, 1};

    void Awake() override { ResetAnimation(); }
    Sequence Restart();
    Ref<CanvasGroup> Group() const { return popupRoot->GetOrAdd<CanvasGroup>(); }

    Sequence _currentSequence;
    // Also while the bubble is popping out.
    bool _isShown = false;
};

} // namespace Zorvik
