#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "engine/ui/input/PointerHandler.h"

namespace Zorvik {

// Shrinks its object under a finger and lets it spring back, in real time, to the scale that it woke with.
class PressEffectAnim : public Component, public IPressHandler {
public:
    void PlayPressAnimation();
    void PlayReleaseAnimation();
    void Reset();

private:
    void Awake() override { _originalScale = GetTransform()->LocalScale(); }
    void OnDisable() override { Reset(); }
    void OnPointerDown(const PointerEvent&) override { PlayPressAnimation(); }
    void OnPressLost(const PointerEvent&) override { PlayReleaseAnimation(); }
    void OnPointerUp(const PointerEvent&) override { PlayReleaseAnimation(); }
    Tween ScaleTo(float factor, double seconds);

    Vec3 _originalScale{1, 1, 1};
    Tween _motion;
};

} // namespace Zorvik
