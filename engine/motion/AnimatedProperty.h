#pragma once
#include "engine/motion/MotionValue.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

// What data can animate on an object: the anchored position with z, the local scale and angles, and the alpha of its
// group or, without one, of its graphic.
ENUM(AnimatedProperty, Position, Scale, Rotation, Alpha)

MotionValue ReadProperty(const SceneObject& object, AnimatedProperty property);
void WriteProperty(const SceneObject& object, AnimatedProperty property, const MotionValue& value);

} // namespace Engine
