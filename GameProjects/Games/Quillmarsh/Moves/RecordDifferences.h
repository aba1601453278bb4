#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "standins/World.h"

namespace Quillmarsh {

// What the running game has otherwise than the server's record of the player: acorns, energy and items. A change that
// is on its way counts as a difference. For the console's "quillmarsh same"; empty when all is the same.
std::string RecordDifferences(StandIns::World& world);

} // namespace Quillmarsh
