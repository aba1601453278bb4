#pragma once
#include "setup/hand/Hand.h"
#include "standins/World.h"
#include <deque>

namespace Setup {

// Sees what happens in a random play, and what does not hold there that always must:
//     witness.Always("one game at most runs", [] { return RunningGames() <= 1; });
class Witness {
public:
    // In seconds of the game; a beat lies between two questions.
    static constexpr double Beat = 0.2;

    Witness(ScriptClock& clock, Hand& hand, StandIns::World& world);

    // Fails the test once, with the story and the screen, when the answer has been no for longer than `patience`.
    // Replies and movements that are under way are what patience is for; without any, a slow server is no excuse
    // either. An error counts as no.
    void Always(std::string truth, std::function<bool()> holds, double patience = 0);

    void Note(const std::string& what);
    // What the person, the host and the game have done lately, a line each.
    std::string Story() const;
    // In the frame's real time.
    double LastToastAt() const { return _lastToastAt; }

private:
    struct Truth {
        std::string words;
        std::function<bool()> holds;
        double patience;
        // When it held last.
        double heldAt;
        bool isBroken = false;
    };

    void Watch();
    void Ask(Truth& truth);

    Hand& _hand;
    std::deque<Truth> _truths;
    std::deque<std::string> _story;
    double _askedAt = 0, _lastToastAt = 0;
    Subscriptions _watching;
};

} // namespace Setup
