/*
 * Reads a level's state from SelectGameModel, and its mood, difficulty and title colour from its
 * config row alone.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/LevelStanding.h"
#include "GameLauncher/Common/EnumNamed.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"

namespace Zorvik {

GameModeLevelData StandingOf(const LevelConfigData& level) {
    // The fallback is made from the id only, so callers get a usable state and need not handle a
    // missing one.
    return Game::Model<SelectGameModel>()->GetLevelData(level.LevelID).value_or(GameModeLevelData{level.LevelID});
}

bool IsEndless(const LevelConfigData& level) {
    return EnumNamed<ZorvikDefines::EnumLevelMoodType>(level.LevelMood) == ZorvikDefines::EnumLevelMoodType::endless;
}

ZorvikDefines::EnumLevelDifficulty DifficultyOf(const LevelConfigData& level) {
    return EnumNamed<ZorvikDefines::EnumLevelDifficulty>(level.LevelDifficulty);
}

// A red-orange for endless levels, a pale cream for the others.
Color TitleColorOf(const LevelConfigData& level) { return Color::Rgb(IsEndless(level) ? 0xFF644B : 0xEBE2D4); }

} // namespace Zorvik
