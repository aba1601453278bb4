/*
 * Holds one state of touches, mouse, wheel, keys and typed text, which the readers see and the
 * Feed functions change. A Feed call applies nothing itself: it queues a closure, and BeginFrame
 * runs the queue in the frame's input stage. A closure that answers false stops the queue there,
 * so it and whatever was fed after it wait for the next frame. Then the first touch is copied to
 * the mouse, and Pointers turns the result into events.
 */
#include "engine/ui/input/Input.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/input/Pointers.h"
#include <algorithm>
#include <deque>

namespace Engine::Input {

namespace {

using Keys = std::vector<KeyCode>;

struct State {
    // Each answers false when it cannot be part of this frame any more.
    std::deque<std::function<bool()>> fed;

    std::vector<Touch> touches;
    bool multiTouch = true;
    Vec2 mouse, wheel;
    bool hasMouse = false;
    Keys held, down, up;
    std::string typed;
};

bool Has(const Keys& keys, KeyCode key) { return std::ranges::find(keys, key) != keys.end(); }
KeyCode MouseKey(int button) { return KeyCode(int(KeyCode::Mouse0) + button); }

void BeginFrame();

// The first call hooks into the frame. The state is never deleted, so the reference stays valid
// while other statics are destroyed at exit. A reset assigns a fresh state to it, which drops the
// queue and the multi-touch setting too.
State& Current() {
    static State& state = *[] {
        frame.At(Stage::Input).Subscribe(BeginFrame).Detach();
        frame.At(Stage::Reset)
            .Subscribe([] {
                Current() = {};
                Pointers::Reset();
            })
            .Detach();
        return new State;
    }();
    return state;
}

Touch* TouchOf(int finger) {
    auto& touches = Current().touches;
    auto found = std::ranges::find(touches, finger, &Touch::finger);
    return found == touches.end() ? nullptr : &*found;
}

void SetKey(KeyCode key, bool pressed) {
    auto& state = Current();
    // A release of a key that is not held leaves no trace in up. A repeated press goes into down
    // again, but held lists the key once, because it is erased first.
    if (!pressed && !Has(state.held, key)) return;
    std::erase(state.held, key);
    if (pressed) state.held.push_back(key);
    (pressed ? state.down : state.up).push_back(key);
}

// A key pressed and released in one go shows as down in one frame and as up in the next. A press
// waits for typed text to be read; a release does not.
bool ChangeKey(KeyCode key, bool pressed) {
    auto& state = Current();
    // Text and the keys that edit it must be read in the order in which they came.
    if (Has(state.down, key) || Has(state.up, key) || (pressed && !state.typed.empty())) return false;
    SetKey(key, pressed);
    return true;
}

bool EndTouch(int finger, std::optional<Vec2> position, TouchPhase phase) {
    Touch* touch = TouchOf(finger);
    if (!touch || touch->Lifted()) return true;
    // The beginning must show for a whole frame, so the end waits for the next. A move is simply
    // overwritten by an end in the same frame.
    if (touch->phase == TouchPhase::Began) return false;
    *touch = {finger, position.value_or(touch->position), phase};
    return true;
}

// If the first finger lifts while a second stays down, the second comes first in the next frame:
// the mouse jumps to it, but without pressing Mouse0.
void MirrorFirstTouchAsMouse(State& state) {
    if (state.touches.empty()) return;
    const Touch& first = state.touches.front();
    state.mouse = first.position;
    if (first.phase == TouchPhase::Began || first.Lifted()) SetKey(KeyCode::Mouse0, !first.Lifted());
}

void BeginFrame() {
    auto& state = Current();
    std::erase_if(state.touches, [](const Touch& touch) { return touch.Lifted(); });
    for (auto& touch : state.touches) touch.phase = TouchPhase::Stationary;
    state.wheel = {};
    state.down.clear();
    state.up.clear();
    state.typed.clear();

    while (!state.fed.empty() && state.fed.front()()) state.fed.pop_front();
    MirrorFirstTouchAsMouse(state);
    // Comes after the mirroring, which may append Mouse0.
    std::ranges::sort(state.down);
    Pointers::SendEvents();
}

void Queue(std::function<bool()> change) { Current().fed.push_back(std::move(change)); }

} // namespace

void Start() { Current(); }

const std::vector<Touch>& Touches() { return Current().touches; }
bool MultiTouchEnabled() { return Current().multiTouch; }
void SetMultiTouchEnabled(bool enabled) { Current().multiTouch = enabled; }

Vec2 MousePosition() { return Current().mouse; }

std::optional<Vec2> HoverPosition() {
    auto& state = Current();
    bool touched = !state.touches.empty() && !state.touches.front().Lifted();
    // In the frame in which the first touch lifts it no longer counts, so without a real mouse the
    // hover ends there.
    return touched || state.hasMouse ? std::optional(state.mouse) : std::nullopt;
}

bool MouseHeld(int button) { return KeyHeld(MouseKey(button)); }
bool MouseWentDown(int button) { return KeyWentDown(MouseKey(button)); }
bool MouseWentUp(int button) { return KeyWentUp(MouseKey(button)); }
Vec2 Wheel() { return Current().wheel; }

bool KeyHeld(KeyCode key) { return Has(Current().held, key); }
bool KeyWentDown(KeyCode key) { return Has(Current().down, key); }
bool KeyWentUp(KeyCode key) { return Has(Current().up, key); }
const std::vector<KeyCode>& KeysDown() { return Current().down; }

Vec2 MovementAxes() {
    using enum KeyCode;
    auto either = [](KeyCode a, KeyCode b) { return float(KeyHeld(a) || KeyHeld(b)); };
    return {either(RightArrow, D) - either(LeftArrow, A), either(UpArrow, W) - either(DownArrow, S)};
}

const std::string& TypedText() { return Current().typed; }

void Feed::Press(Vec2 position, int finger) {
    Queue([=] {
        auto& state = Current();
        // A lifted touch stays listed until the next frame, where a press of the same finger would
        // find it and be dropped. So the press waits.
        if (std::ranges::any_of(state.touches, &Touch::Lifted)) return false;
        if (!TouchOf(finger) && (state.multiTouch || state.touches.empty()))
            state.touches.push_back({finger, position, TouchPhase::Began});
        return true;
    });
}

void Feed::Move(Vec2 position, int finger) {
    Queue([=] {
        Touch* touch = TouchOf(finger);
        if (!touch || touch->Lifted() || touch->position == position) return true;
        if (touch->phase == TouchPhase::Began) return false;
        *touch = {finger, position, TouchPhase::Moved};
        return true;
    });
}

void Feed::Release(Vec2 position, int finger) {
    Queue([=] { return EndTouch(finger, position, TouchPhase::Ended); });
}

void Feed::Cancel(int finger) {
    Queue([=] { return EndTouch(finger, std::nullopt, TouchPhase::Cancelled); });
}

void Feed::Hover(Vec2 position) {
    Queue([=] {
        Current().mouse = position;
        Current().hasMouse = true;
        return true;
    });
}

void Feed::Wheel(Vec2 notches) {
    Queue([=] {
        Current().wheel += notches;
        return true;
    });
}

void Feed::PressKey(KeyCode key) {
    Queue([=] { return ChangeKey(key, true); });
}

void Feed::ReleaseKey(KeyCode key) {
    Queue([=] { return ChangeKey(key, false); });
}

void Feed::Type(std::string text) {
    Queue([=] {
        if (!Current().down.empty()) return false;
        Current().typed += text;
        return true;
    });
}

bool Feed::Pending() { return !Current().fed.empty(); }

} // namespace Engine::Input
