/*
 * Registers console commands that play a game through an adviser and compare its state with the
 * server's. Nothing is asked until a command runs. Each command keeps its own copy of the
 * callback, but only a reference to the hand, which must outlive the commands.
 */
#include "player/moves/MoveCommands.h"

namespace Player {

void AddMoveCommands(Console& console, Hand& hand, const std::string& game, Adviser adviser) {
    // Others may take their turns first.
    static constexpr double LongestWait = 180;
    static constexpr auto NoMove = "there is no move to make";
    console.AddListing(game + " hint", "says what a good player would do now", [adviser](const Arguments& arguments) {
        arguments.ExpectNone();
        auto move = adviser();
        return Console::Lines{move ? move->hint : NoMove};
    });
    console.AddAction(game + " move", "waits for the player's turn and does that",
                      [adviser, &hand](const Arguments& arguments) {
                          arguments.ExpectNone();
                          std::optional<Move> move;
                          // The condition stores the advice it tests, so the move made below is
                          // the one that ended the wait, not a second answer.
                          hand.WaitUntil([&] { return (move = adviser()).has_value(); }, NoMove, LongestWait);
                          move->make(hand);
                      });
}

void AddSameCommand(Console& console, Hand& hand, const std::string& game, Comparison comparison) {
    auto wait = [comparison, &hand](const Arguments& arguments) {
        arguments.ExpectNone();
        try {
            hand.WaitUntil([&] { return comparison().empty(); }, "");
        } catch (const Error&) {
            // Asked again after the wait, so that the error names the differences that remain.
            throw Error(comparison());
        }
    };
    console.AddAction(game + " same", "waits until the game has of the player what its server has", wait);
}

} // namespace Player
