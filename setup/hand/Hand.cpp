/*
 * Carries out a script's touches, keys and waits, stepping the clock as each gesture needs it.
 * Places become points only when they are needed: a first touch by name refuses what is covered,
 * while a slide accepts it. The finger's point is kept while it is down: Press sets it, Slide
 * moves it and Lift clears it, so they must come in that order.
 */
#include "setup/hand/Hand.h"
#include "engine/core/Format.h"
#include "engine/ui/input/Pointers.h"
#include "setup/hand/VisibleObjects.h"

namespace Setup {
namespace {

Vec2 PointOf(const Place& place, Vec2 (*findByName)(std::string_view)) {
    if (auto* name = std::get_if<std::string>(&place)) return findByName(*name);
    if (auto* object = std::get_if<Ref<SceneObject>>(&place)) return Gestures::CenterOf(*object);
    return std::get<Vec2>(place);
}

} // namespace

void Hand::WaitUntil(const std::function<bool()>& holds, std::string_view complaint, double seconds) {
    seconds += extraPatience;
    for (int frames = 0; !holds(); ++frames) {
        // With the default 10 seconds and no extra patience this allows 600 steps, and the
        // condition is asked once more after the last.
        if (frames >= seconds * ScriptClock::FramesPerSecond)
            throw Error(Format("{} after {} seconds", complaint, seconds));
        _clock.Step(1.0 / ScriptClock::FramesPerSecond);
    }
}

void Hand::See(const std::string& nameOrText, double seconds) {
    WaitUntil([&] { return IsVisible(nameOrText); }, Format("\"{}\" is not visible", nameOrText), seconds);
}

void Hand::SeeGone(const std::string& nameOrText, double seconds) {
    WaitUntil([&] { return !IsVisible(nameOrText); }, Format("\"{}\" is still visible", nameOrText), seconds);
}

void Hand::Tap(const Place& place) {
    Vec2 point = PointToTouch(place);
    Tell("tap", point);
    Gestures::Tap(point, Stepper());
}

void Hand::Drag(const std::vector<Place>& path, double seconds) {
    if (path.empty()) throw Error("a drag needs a place to begin at");
    Press(path.front());
    try {
        Slide({path.begin() + 1, path.end()}, seconds);
    } catch (const Error&) {
        // A slide that fails, as when a name is not visible, ends in a cancelled touch. The step
        // of no time lets a frame take that in before the error goes on, and without the reset the
        // next touch would be refused.
        Input::Feed::Cancel();
        _finger.reset();
        _clock.Step(0);
        throw;
    }
    Lift();
}

void Hand::Press(const Place& place) {
    _finger = PointToTouch(place);
    Tell("press", *_finger);
    Gestures::Press(*_finger, Stepper());
}

void Hand::Slide(const std::vector<Place>& path, double seconds) {
    for (auto& place : path) {
        Vec2 to = PointOf(place, WhereToSlide);
        // Three places in 0.6 seconds get 0.2 each, however far apart they are.
        Gestures::Slide(Finger(), to, seconds / path.size(), Stepper());
        _finger = to;
    }
}

void Hand::Lift() {
    Tell("lift over", Finger());
    Gestures::Lift(Finger(), Stepper());
    _finger.reset();
}

void Hand::Type(std::string text) { Gestures::Type(std::move(text), Stepper()); }

void Hand::Strike(KeyCode key) { Gestures::Strike(key, Stepper()); }

void Hand::Tell(std::string_view deed, Vec2 point) {
    // Finding the name takes a hit test, so it is done only when someone listens.
    if (Touching.Count() > 0) Touching(Format("{} {}", deed, NameAt(point)));
}

Gestures::Stepper Hand::Stepper() {
    return [this](double seconds) { _clock.Step(seconds); };
}

Vec2 Hand::PointToTouch(const Place& place) {
    if (_finger) throw Error("the finger is still down");
    Vec2 point = PointOf(place, WhereToTap);
    // The place is looked for again after each frame, since it may move, vanish or be covered
    // meanwhile.
    while (!std::holds_alternative<Vec2>(place) && Pointers::IsSecondTap(point)) {
        _clock.Step(1.0 / ScriptClock::FramesPerSecond);
        point = PointOf(place, WhereToTap);
    }
    return point;
}

Vec2 Hand::Finger() const {
    if (!_finger) throw Error("no finger is down");
    return *_finger;
}

} // namespace Setup
