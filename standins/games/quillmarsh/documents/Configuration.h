#pragma once
#include "engine/core/Json.h"
#include "standins/games/quillmarsh/documents/Edition.h"

namespace StandIns::Marsh {

// The JSON with items, prices and texts. Its texts replace all that the game has packed, so they are made from that
// table. They have no column for Japanese or Korean: those editions have theirs in the English one.
std::string WriteConfiguration(const Edition& edition, const Json& packedTexts);

} // namespace StandIns::Marsh
