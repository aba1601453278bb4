#pragma once
#include "Tovrin/Scripts/GameContext/Game.h"
#include "framework/mvs/BaseCommandAsync.h"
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

    // Runs a command of the game, and lets time pass until it has ended.
    template <class Command, class... A> auto Run(A... arguments) {
        auto command = Game::Command<Command>();
        if constexpr (std::derived_from<Command, CoreCommandAsync>)
            return Await(command->Execute(arguments...));
        else
            return command->Execute(arguments...);
    }
};

} // namespace Tovrin
