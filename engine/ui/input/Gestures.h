#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/input/Input.h"

// A scripted hand, for tests and the player's commands: each call feeds Input and steps the frame until it is done.
// Positions are pixels from the screen's lower left corner.
namespace Engine::Gestures {

// Steps one frame of this length. Only the way of a drag takes time; all other frames have the length 0.
using Stepper = std::function<void(double seconds)>;
void StepFrame(double seconds);

// Where the middle of the object's rectangle is on the screen, after pending layout.
Vec2 CenterOf(Ref<SceneObject> object);

// One frame down, one frame up.
void Tap(Vec2 position, const Stepper& step = StepFrame);
// At its middle, so that whatever lies on top of it there gets the tap.
inline void Tap(Ref<SceneObject> object) { Tap(CenterOf(object)); }
// The parts of a drag; between them the finger stays down.
void Press(Vec2 position, const Stepper& step = StepFrame);
void Slide(Vec2 from, Vec2 to, double seconds, const Stepper& step = StepFrame);
void Lift(Vec2 position, const Stepper& step = StepFrame);
// Comes down, moves at an even speed and lifts while still moving.
void Drag(Vec2 from, Vec2 to, double seconds, const Stepper& step = StepFrame);
void Type(std::string text, const Stepper& step = StepFrame);
void Strike(KeyCode key, const Stepper& step = StepFrame);

} // namespace Engine::Gestures
