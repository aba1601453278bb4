#pragma once
#include "standins/games/quillmarsh/documents/Edition.h"
#include "standins/games/quillmarsh/documents/SongMaps.h"

namespace StandIns::Marsh {

// The bytes of the SQLite file with the tables `style`, `level` and `map_part`.
std::string WriteLevelDatabase(const Edition& edition, SongMaps& maps);

} // namespace StandIns::Marsh
