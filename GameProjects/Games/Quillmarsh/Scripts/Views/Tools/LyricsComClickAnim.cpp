/*
 * Scales an object as it is pressed and released. Each press or release kills the motion under way
 * and starts another from the scale reached so far, and a release leads back to the scale stored
 * in Awake.
 */
#include "Quillmarsh/Scripts/Views/Tools/LyricsComClickAnim.h"
#include "engine/motion/Tweens.h"

namespace Quillmarsh {

void LyricsComClickAnim::Awake() { _originalScale = GetTransform()->LocalScale(); }

void LyricsComClickAnim::OnPointerDown(const PointerEvent& event) {
    if (!IsEnableAnim) return;
    Restart();
    if (_animType == EAnimType::Scale)
        ScaleTo(_originalScale * _pressScale, 0.1);
    else
        ScaleTo(GrownBy({-16, -10}), 0.4);
    DownEvent(event);
}

void LyricsComClickAnim::OnPointerUp(const PointerEvent& event) {
    Restart();
    // The animation may have been switched off during a press, so the object is put back at once.
    if (!IsEnableAnim) return GetTransform()->SetLocalScale(_originalScale);
    if (_animType == EAnimType::Scale) {
        ScaleTo(_originalScale, 0.1);
    } else {
        ScaleTo(GrownBy({14, -4}), 0.2);
        ScaleTo(GrownBy({-4, 12}), 0.15);
        ScaleTo(_originalScale, 0.15);
    }
    UpEvent(event);
}

void LyricsComClickAnim::Restart() {
    _motion.Kill();
    _motion = Sequence::Create(this);
}

void LyricsComClickAnim::ScaleTo(Vec3 scale, double seconds) {
    _motion.Append(Tweens::Scale(this, scale, seconds).SetEase(_ease));
}

// Turns a change in length into a scale: at a width of 160, units.x of -16 gives 0.9 of the
// original.
Vec3 LyricsComClickAnim::GrownBy(Vec2 units) const {
    Vec2 size = GetTransform()->Size();
    if (size.x <= 0 || size.y <= 0) return _originalScale;
    return {_originalScale.x * (1 + units.x / size.x), _originalScale.y * (1 + units.y / size.y), _originalScale.z};
}

} // namespace Quillmarsh
