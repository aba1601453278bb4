#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/Transform.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Zorvik {

// A whole screen's way in: its middle settles and fades in, while what stands along its edges slides in one by one.
class UITransitionAnim : public Component {
public:
    // All may be absent or empty. An empty place in an edge's list still takes its turn.
    Ref<SceneObject> _blackFullSceneImage;
    std::vector<Ref<CanvasGroup>> _animMainCanvasGroup;
    std::vector<Ref<Transform>> bottomGroup, topGroup, leftGroup, rightGroup;
    Ease MoveEase = Ease::OutQuart, FadeEase = Ease::OutQuad, StagesPanelScaleEase = Ease::OutCubic,
         StagesPanelFadeEase = Ease::OutQuad;
    FIELDS(_blackFullSceneImage, _animMainCanvasGroup, bottomGroup, topGroup, leftGroup, rightGroup, MoveEase, FadeEase,
           StagesPanelScaleEase, StagesPanelFadeEase)

    // Once, while all stands in its place: remembers that, and resets.
    void Init();
    // Shows or hides the middle by its alpha.
    void SetCanvasGroupActivate(bool activate);
    // All is out, under the cover.
    void ResetToInitialState();
    // Without playAnimation all is in place, and onComplete called, inside the call.
    void PlayAnimation(bool playAnimation, std::function<void()> onComplete = {});
    // Rewinds the last animation, if there is one. The middle takes no touches until the next PlayAnimation.
    void PlayBackwards();

private:
    struct EdgeItem {
        Ref<CanvasGroup> group;
        Vec2 place, offset;
        double start;
    };

    void AddEdge(const std::vector<Ref<Transform>>& edge, Vec2 offset);
    void Pose(bool isIn);
    void ShowCover(bool show);

    std::vector<EdgeItem> _edgeItems;
    Sequence _currentSequence;
};

} // namespace Zorvik
