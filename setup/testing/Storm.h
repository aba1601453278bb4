#pragma once
#include "engine/io/Random.h"
#include "setup/SetupModule.h"
#include "standins/World.h"

namespace Setup {

// Chance interferes with a game: its room's messages are lost, late or doubled, and network and focus come and go.
class Storm {
public:
    // The seconds from one call of Blow to the next.
    static constexpr double Beat = 0.2;

    // The dice give its strength and all that it does. An action that is listed twice is hit twice as often.
    Storm(StandIns::World& world, Random& dice, std::vector<std::string> actions);

    void Blow();
    // Network and focus come back. A message that has been doomed stays so.
    void Calm();

    // Calls up a situation, and notes it.
    void Make(const std::string& situation);
    void Note(const std::string& what);
    // What has happened, toasts included, for the message of a failure.
    const std::string& Story() const { return _story; }
    // In the frame's real time.
    double LastToastAt() const { return _lastToastAt; }

private:
    StandIns::World& _world;
    Random& _dice;
    std::vector<std::string> _actions;
    double _severity, _meanOutage, _lastToastAt = 0;
    std::string _story;
    Subscription _toasts;
};

} // namespace Setup
