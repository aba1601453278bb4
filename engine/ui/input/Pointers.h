#pragma once
#include "engine/ui/input/PointerHandler.h"

// Turns the frame's input into pointer events, at the start of the frame.
namespace Engine::Pointers {

// How many pixels a pointer must move before a drag begins.
float DragThreshold();

// The second tap of a double tap belongs to what the first one has met. Where that has given way to something else, a
// press near the first tap is withheld for half a second of real time: it clicks nothing, but it may still drag. The
// faces of a switch, siblings that take turns in one place, are not something else.
constexpr double DoubleTapSeconds = 0.5;
// Whether a press there would be such a one now.
bool IsSecondTap(Vec2 position);

// For forwarding. The nearest object, from this one upwards, that handles the action; absent when there is none.
Ref<SceneObject> FindHandler(Ref<SceneObject> from, PointerAction action);
// To exactly this object; false when nothing on it handles the action. Errors of handlers are logged.
bool Send(Ref<SceneObject> target, PointerAction action, const PointerEvent& event);
// To the object that FindHandler gives, which it answers.
Ref<SceneObject> SendUpwards(Ref<SceneObject> from, PointerAction action, const PointerEvent& event);

// The object that has the keyboard. Select runs OnDeselect and OnSelect inside the call; absent selects nothing.
Ref<SceneObject> Selected();
void Select(Ref<SceneObject> object);

// For Input, once it has fixed the frame's state.
void SendEvents();
void Reset();

} // namespace Engine::Pointers
