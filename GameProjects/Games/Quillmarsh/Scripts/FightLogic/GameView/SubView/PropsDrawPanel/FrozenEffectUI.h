#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/ParticleSystem.h"

namespace Quillmarsh {

// The snow that flies up from the frost's key, and the ice on the screen's edges while the clock stands still.
class FrozenEffectUI : public Component {
public:
    Ref<Transform> CenterTargetTransform;
    // The burst and the trail.
    Ref<ParticleSystem> Xuehua_baozha, Xuehua_tuowei;
    // The ice that stays, and the chill that passes with the trail.
    Ref<CanvasGroup> BaozhaEdgeEffect, TuoweiEdgeEffect;
    FIELDS(CenterTargetTransform, Xuehua_baozha, Xuehua_tuowei, BaozhaEdgeEffect, TuoweiEdgeEffect)

    // From the key, in the world. It does not call back when it is stopped, played again or hidden before its end.
    void PlayFrozenPropAnimation(Vec3 start, std::function<void()> onComplete);
    void StopFrozenPropAnimation();

private:
    void OnDisable() override;
};

} // namespace Quillmarsh
