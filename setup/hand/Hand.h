#pragma once
#include "engine/core/Event.h"
#include "engine/ui/input/Gestures.h"
#include "setup/hand/ScriptClock.h"
#include <variant>

namespace Setup {

// A screen point from the lower left corner, the middle of an object, or the name, end of the path or text of
// something visible (VisibleObjects.h). It is looked for when the finger sets out for it.
using Place = std::variant<Vec2, Ref<SceneObject>, std::string>;

// Stands in for a person, in the console and in tests: looks, waits and touches, while its clock steps the frame.
// What it cannot do raises an Error that says why.
class Hand {
public:
    static constexpr double Patience = 10;

    explicit Hand(ScriptClock& clock) : _clock(clock) {}

    // How many seconds longer it waits for what it is to see, where others are slow.
    double extraPatience = 0;

    void Wait(double seconds) { _clock.Pass(seconds); }
    // Lets time pass until the condition holds. The complaint says what is wrong if it does not: "the board is empty".
    void WaitUntil(const std::function<bool()>& holds, std::string_view complaint, double seconds = Patience);
    void See(const std::string& nameOrText, double seconds = Patience);
    void SeeGone(const std::string& nameOrText, double seconds = Patience);

    // Takes no time. But what a tap has just brought takes no press yet (Pointers::IsSecondTap): an object or a name is
    // waited for, in a drag too, and only a point is touched at once.
    void Tap(const Place& place);
    // Comes down on the first place, slides over the others and lifts while still moving.
    void Drag(const std::vector<Place>& path, double seconds);

    // A drag in parts, between which the finger stays down.
    void Press(const Place& place);
    // In straight lines, each of which takes the same share of the time, and at least a frame.
    void Slide(const std::vector<Place>& path, double seconds);
    void Lift();

    void Type(std::string text);
    void Strike(KeyCode key);

    // Before each touch, with what it is: "tap Panel/Close".
    Event<const std::string&> Touching;

private:
    void Tell(std::string_view deed, Vec2 point);
    Gestures::Stepper Stepper();
    Vec2 PointToTouch(const Place& place);
    Vec2 Finger() const;

    ScriptClock& _clock;
    std::optional<Vec2> _finger;
};

} // namespace Setup
