/*
 * Checks that a hint answers at once while a move waits for its turn, and that a command with the
 * same first word still gets its own calls.
 */
#include "player/moves/MoveCommands.h"
#include "engine/tasks/Frame.h"
#include <gmock/gmock.h>

namespace Player {

TEST(MoveCommandsTest, AMoveWaitsForTheTurnAndSharesItsFirstWordWithOtherCommands) {
    ScriptClock clock;
    Hand hand(clock);
    Console console;
    std::string done;
    console.AddAction("chess WORDS", "", [&](const Arguments& arguments) { done += arguments.Text() + ";"; });
    // The turn is fixed here, two seconds of frame time ahead, so the first hint has nothing to
    // offer.
    AddMoveCommands(console, hand, "chess", [&, turn = frame.RealTime() + 2]() -> std::optional<Move> {
        if (frame.RealTime() < turn) return std::nullopt;
        return Move{"e2 e4", [&](Hand&) { done += "pawn;"; }};
    });
    EXPECT_THAT(console.Run("chess hint"), testing::ElementsAre("there is no move to make", "end"));
    console.Run("chess  move");
    // Begins with the letters of "chess move", but must go to WORDS.
    console.Run("chess moves on");
    EXPECT_THAT(console.Run("chess hint"), testing::ElementsAre("e2 e4", "end"));
    EXPECT_EQ(done, "pawn;moves on;");
}

} // namespace Player
