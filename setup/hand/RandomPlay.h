#pragma once
#include "setup/hand/Hand.h"
#include "standins/host/HostApp.h"

namespace Setup {

// For so many seconds of the game, taps and drags whatever a finger can reach, answers the host's dialogs, and now and
// then presses the back key. A game that is left this way is started again. Random::Common() gives the seed.
void PlayAtRandom(Hand& hand, StandIns::HostApp& host, double seconds);

} // namespace Setup
