#pragma once
#include "engine/core/Geometry.h"
#include "engine/ui/input/KeyCode.h"

namespace Engine {

ENUM(TouchPhase, Began, Moved, Stationary, Ended, Cancelled)

struct Touch {
    int finger = 0;
    Vec2 position;
    TouchPhase phase = TouchPhase::Began;

    bool Lifted() const { return phase == TouchPhase::Ended || phase == TouchPhase::Cancelled; }
};

// What fingers, mouse and keys are doing. It is fixed at the start of a frame: all readers see the same until its end.
// Positions are pixels from the screen's lower left corner.
namespace Input {

// Hooks into the frame, as the first use of anything here does.
void Start();

// Oldest first. A touch is still here in the frame in which it ends.
const std::vector<Touch>& Touches();
// While it is off, a finger that comes down beside another is ignored. On at first.
bool MultiTouchEnabled();
void SetMultiTouchEnabled(bool enabled);

// As on a phone, the first touch is also the mouse and its left button. Buttons: 0 left, 1 right, 2 middle.
Vec2 MousePosition();
// Where the first touch is, else where a real mouse rests; none on a touch screen that nobody touches.
std::optional<Vec2> HoverPosition();
bool MouseHeld(int button);
bool MouseWentDown(int button);
bool MouseWentUp(int button);
// Notches in this frame; y is positive away from the user.
Vec2 Wheel();

bool KeyHeld(KeyCode key);
bool KeyWentDown(KeyCode key);
bool KeyWentUp(KeyCode key);
// The keys that went down in this frame, mouse buttons too, in ascending order.
const std::vector<KeyCode>& KeysDown();
inline bool BackPressed() { return KeyWentDown(KeyCode::Escape); }
// -1, 0 or 1 on each axis, from the arrow keys and W, A, S, D.
Vec2 MovementAxes();
// What was typed since the last frame.
const std::string& TypedText();

// For the player and tests. What is fed shows in the next frame, in order. A frame takes one beginning or end of each
// touch and one change of each key; the rest waits for later frames, so that nobody misses a quick tap.
namespace Feed {

void Press(Vec2 position, int finger = 0);
void Move(Vec2 position, int finger = 0);
void Release(Vec2 position, int finger = 0);
// The system took the touch away: it ends without a click.
void Cancel(int finger = 0);
// The mouse moved while no finger was down.
void Hover(Vec2 position);
void Wheel(Vec2 notches);
// Pressing a key that is held counts as going down again, as when the keyboard repeats it.
void PressKey(KeyCode key);
void ReleaseKey(KeyCode key);
void Type(std::string text);

// Whether something fed has not shown yet.
bool Pending();

} // namespace Feed

} // namespace Input

} // namespace Engine
