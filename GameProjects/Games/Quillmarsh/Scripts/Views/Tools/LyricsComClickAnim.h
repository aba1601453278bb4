#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/Component.h"
#include "engine/ui/input/PointerHandler.h"

namespace Quillmarsh {

ENUM(EAnimType, Scale, Jello)

// Shrinks its object while it is pressed, or squeezes it and lets it wobble back.
class LyricsComClickAnim : public Component, public IPressHandler {
public:
    bool IsEnableAnim = true;
    // Raised once the animation has begun, and so never while it is switched off.
    Event<const PointerEvent&> DownEvent, UpEvent;

    FIELDS(_animType, _ease, _pressScale)

private:
    void Awake() override;
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void Restart();
    void ScaleTo(Vec3 scale, double seconds);
    Vec3 GrownBy(Vec2 units) const;

    EAnimType _animType = EAnimType::Scale;
    Ease _ease = Ease::OutCubic;
    float _pressScale = 0.95f;
    Vec3 _originalScale;
    Sequence _motion;
};

} // namespace Quillmarsh
