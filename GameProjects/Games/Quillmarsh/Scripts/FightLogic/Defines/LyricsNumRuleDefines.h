#pragma once
#include "Quillmarsh/Scripts/Data/UserData.h"

namespace Quillmarsh {

namespace LyricsNumRuleDefines {

// The stars, 1 to 3, for passing the level with so many seconds left.
int GetRating(const LevelInfos& level, int timeLeft);

} // namespace LyricsNumRuleDefines

} // namespace Quillmarsh
