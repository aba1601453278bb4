#pragma once
#include "standins/StandInsModule.h"
#include <string>

namespace StandIns {

// The host's emotes are 1 laugh, 2 love, 3 cry, 4 sing and 5 dice, whose results are "dice_1.png" to "dice_6.png".
// Writes the movie, its atlas and its results into the folder. False for any other id.
bool UnpackEmote(int id, const std::string& contentFolder, const std::string& folder);

} // namespace StandIns
