#pragma once
#include "Zorvik/Scripts/Config/LevelRows.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/LevelStates.h"
#include "Zorvik/Scripts/ZorvikDefines.h"

// What the select screen's panels all ask about a level.
namespace Zorvik {

// A level that the server has not named is locked, and has never been played.
GameModeLevelData StandingOf(const LevelConfigData& level);
bool IsEndless(const LevelConfigData& level);
ZorvikDefines::EnumLevelDifficulty DifficultyOf(const LevelConfigData& level);
// Of its name and its boss's.
Color TitleColorOf(const LevelConfigData& level);

} // namespace Zorvik
