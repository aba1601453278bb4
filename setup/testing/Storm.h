#pragma once
#include "engine/io/Random.h"
#include "setup/testing/Witness.h"

namespace Setup {

// Chance interferes with a game: its room's messages are lost, late or doubled, and network and focus come and go.
class Storm {
public:
    // The seconds from one call of Blow to the next.
    static constexpr double Beat = 0.2;

    // The dice give its strength and all that it does. An action that is listed twice is hit twice as often. Without
    // any, messages are left alone.
    Storm(StandIns::World& world, Witness& witness, Random& dice, std::vector<std::string> actions = {});

    void Blow();
    // Network and focus come back. A message that has been doomed stays so.
    void Calm();

    // Calls up a situation, and has it noted.
    void Make(const std::string& situation);

private:
    StandIns::World& _world;
    Witness& _witness;
    Random& _dice;
    std::vector<std::string> _actions;
    double _severity, _meanOutage;
};

} // namespace Setup
