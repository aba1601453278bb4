#pragma once
#include "player/Console.h"
#include "setup/hand/Hand.h"

// "GAME hint" and "GAME move", with which a script can play any seed, and "GAME same", with which it can end. A game
// has a file in this folder with its Adviser, and a line in Program.cpp that adds it.
namespace Player {

struct Move {
    // In words: "drag 3,1 3,2 4,2".
    std::string hint;
    // With real taps and drags.
    std::function<void(Hand&)> make;
};

// What a good player would do now; none while it is not the player's turn. It changes nothing.
using Adviser = std::function<std::optional<Move>()>;

// What the running game has otherwise than its server's record of the player; empty for nothing.
using Comparison = std::function<std::string()>;

// The game as the console calls it: "quillmarsh". "move" waits for the player's turn.
void AddMoveCommands(Console& console, Hand& hand, const std::string& game, Adviser adviser);
void AddSameCommand(Console& console, Hand& hand, const std::string& game, Comparison comparison);

} // namespace Player
