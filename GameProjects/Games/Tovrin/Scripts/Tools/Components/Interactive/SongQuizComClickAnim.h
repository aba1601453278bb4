#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "engine/ui/input/PointerHandler.h"

namespace Tovrin {

// Shrinks its object while it is pressed.
class SongQuizComClickAnim : public Component, public IPressHandler {
public:
    bool IsEnableAnim = true;
    // Raised once the animation has begun, and so never while it is switched off.
    Event<const PointerEvent&> DownEvent, UpEvent;

    FIELDS(_pressScale, _pressDuration, _releaseDuration, _ease)

private:
    void Awake() override;
    void OnDisable() override;
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void ScaleTo(Vec3 scale, double seconds);
    void SnapBack();
    void SetPressed(bool pressed);

    float _pressScale = 0.9f, _pressDuration = 0.2f, _releaseDuration = 0.4f;
    Ease _ease = Ease::OutQuad;
    Vec3 _originalScale;
    bool _pressed = false;
    Tween _motion;
};

} // namespace Tovrin
