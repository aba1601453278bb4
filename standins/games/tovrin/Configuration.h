#pragma once
#include "engine/core/Json.h"
#include "standins/StandInsModule.h"

namespace StandIns::SongQuiz {

// What the game downloads: sprites, the rules and effects of their skills, the scoring, and all its texts. These are
// those of its packed table, which they replace. They have no column for Japanese, so `inEnglishColumn` is "en" or
// "ja".
Json MakeConfiguration(const Json& packedTexts, const std::string& inEnglishColumn);

} // namespace StandIns::SongQuiz
