/*
 * Reads and writes the animated properties of a scene object as a MotionValue. Both functions pick
 * the same target for a property, so a value that was read can be changed and written back to
 * where it came from.
 */
#include "engine/motion/AnimatedProperty.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/Graphic.h"

namespace Engine {

MotionValue ReadProperty(const SceneObject& object, AnimatedProperty property) {
    const Transform& transform = object.RawTransform();
    switch (property) {
    case AnimatedProperty::Position: return Vec3::From(transform.AnchoredPosition(), transform.LocalPosition().z);
    case AnimatedProperty::Scale: return transform.LocalScale();
    case AnimatedProperty::Rotation: return transform.LocalEulerAngles();
    case AnimatedProperty::Alpha:
        // A CanvasGroup goes before a Graphic, here and in WriteProperty; with neither, 1 is read
        // and a write does nothing.
        if (auto group = object.Get<CanvasGroup>()) return group->Alpha();
        if (auto graphic = object.Get<Graphic>()) return graphic->Alpha();
    }
    return 1;
}

void WriteProperty(const SceneObject& object, AnimatedProperty property, const MotionValue& value) {
    Transform& transform = object.RawTransform();
    switch (property) {
    case AnimatedProperty::Position:
        // Depth goes first, with x and y kept as they are, so the anchored position set last
        // decides those two; an unchanged z skips the call.
        if (Vec3 place = transform.LocalPosition(); place.z != value.As<Vec3>().z)
            transform.SetLocalPosition(Vec3::From(place.XY(), value.As<Vec3>().z));
        return transform.SetAnchoredPosition(value.As<Vec2>());
    case AnimatedProperty::Scale: return transform.SetLocalScale(value.As<Vec3>());
    case AnimatedProperty::Rotation: return transform.SetLocalEulerAngles(value.As<Vec3>());
    case AnimatedProperty::Alpha:
        if (auto group = object.Get<CanvasGroup>()) return group->SetAlpha(value.As<float>());
        if (auto graphic = object.Get<Graphic>()) return graphic->SetAlpha(value.As<float>());
    }
}

} // namespace Engine
