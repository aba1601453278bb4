/*
 * Scales an object down on a press and back on the release, and raises an event after starting
 * either motion. A new motion kills the one before, so that two never pull at the scale together.
 * Disabling during a press restores at once the scale that was read in Awake.
 */
#include "Tovrin/Scripts/Tools/Components/Interactive/SongQuizComClickAnim.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/controls/Control.h"
#include "engine/ui/controls/ControlLook.h"

namespace Tovrin {

void SongQuizComClickAnim::Awake() { _originalScale = GetTransform()->LocalScale(); }

// No release comes to a key that is hidden under the finger.
void SongQuizComClickAnim::OnDisable() {
    if (_pressed) SnapBack();
}

void SongQuizComClickAnim::OnPointerDown(const PointerEvent& event) {
    if (!IsEnableAnim) return;
    SetPressed(true);
    ScaleTo(_originalScale * _pressScale, _pressDuration);
    DownEvent(event);
}

void SongQuizComClickAnim::OnPointerUp(const PointerEvent& event) {
    // The animation may have been switched off during the press. The key must still come back, but
    // raises no event.
    if (!IsEnableAnim) return SnapBack();
    SetPressed(false);
    ScaleTo(_originalScale, _releaseDuration);
    UpEvent(event);
}

void SongQuizComClickAnim::ScaleTo(Vec3 scale, double seconds) {
    _motion.Kill();
    _motion = Tweens::Scale(this, scale, seconds).SetEase(_ease);
}

void SongQuizComClickAnim::SnapBack() {
    SetPressed(false);
    _motion.Kill();
    GetTransform()->SetLocalScale(_originalScale);
}

void SongQuizComClickAnim::SetPressed(bool pressed) {
    _pressed = pressed;
    // A control moves its face by itself.
    if (!Get<Control>()) ControlLook::ShowAll(*Owner(), {.pressed = pressed});
}

} // namespace Tovrin
