#pragma once
#include "Tovrin/Scripts/GameContext/Game.h"
#include "setup/testing/GameFixture.h"

namespace Tovrin {

// The real game against its stand-in, in English; see GameFixture and PlayFixture for the rest.
//     TEST_F(TovrinFixture, TheHomeAsksOnce) {
//         StartAsRegular();
//         hand.See("HomeView");
//         EXPECT_EQ(Requests("home").size(), 1);
//     }
// Start() alone meets a new user, and so the guides.
class TovrinFixture : public GameFixture {
protected:
    TovrinFixture();

    // A user who has played before, and is shown no guides, unlocks or notices. Other situations are said before it.
    void StartAsRegular();
};

} // namespace Tovrin
