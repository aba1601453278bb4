#pragma once
#include "GameProjects/Games/Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/tasks/Task.h"

namespace Quillmarsh {

// What sending a card and completing a series pay. Both take the server's `awards` text.
namespace PostcardRewards {

// Adds them to the player's record, and saves.
void Grant(const std::string& awards);
// The reward pop-up over the collection; ends when it has gone, at once when there is nothing to show.
Task<> Show(std::string awards);

} // namespace PostcardRewards

} // namespace Quillmarsh
