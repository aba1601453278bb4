/*
 * Plays whole gestures by queueing input in the feed and running the given step until the feed has
 * nothing pending. Drag is put together from Press, Slide and Lift, which can also be called one
 * by one to look at the state in between.
 */
#include "engine/ui/input/Gestures.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/graphics/HitTest.h"
#include "engine/ui/layout/Layout.h"
#include <cmath>

namespace Engine::Gestures {

namespace {

// The step has to run a frame that takes input from the feed, or this never ends. By default no
// time passes.
void StepUntilShown(const Stepper& step, double seconds = 0) {
    while (Input::Feed::Pending()) step(seconds);
}

} // namespace

void StepFrame(double seconds) { frame.Step(seconds); }

Vec2 CenterOf(Ref<SceneObject> object) {
    // Pending layout changes would otherwise leave the rectangle out of date.
    Layout::Flush();
    return HitTest::ScreenRect(*object->GetTransform()).Center();
}

void Tap(Vec2 position, const Stepper& step) {
    Input::Feed::Press(position);
    Input::Feed::Release(position);
    StepUntilShown(step);
}

void Press(Vec2 position, const Stepper& step) {
    Input::Feed::Press(position);
    StepUntilShown(step);
}

void Slide(Vec2 from, Vec2 to, double seconds, const Stepper& step) {
    // At 60 frames a second, 0.1 s makes six moves; a slide of no time still makes one, straight
    // to the end.
    int frames = std::max(int(std::lround(seconds * 60)), 1);
    for (int i = 1; i <= frames; ++i) {
        Input::Feed::Move(Lerp(from, to, float(i) / frames));
        StepUntilShown(step, seconds / frames);
    }
}

void Lift(Vec2 position, const Stepper& step) {
    Input::Feed::Release(position);
    StepUntilShown(step);
}

void Drag(Vec2 from, Vec2 to, double seconds, const Stepper& step) {
    Press(from, step);
    Slide(from, to, seconds, step);
    Lift(to, step);
}

void Type(std::string text, const Stepper& step) {
    Input::Feed::Type(std::move(text));
    StepUntilShown(step);
}

void Strike(KeyCode key, const Stepper& step) {
    Input::Feed::PressKey(key);
    Input::Feed::ReleaseKey(key);
    StepUntilShown(step);
}

} // namespace Engine::Gestures
