#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/LevelStanding.h"
#include "GameProjects/GameLauncher/Common/EnumNamed.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"

namespace Zorvik {

GameModeLevelData StandingOf(const LevelConfigData& level) {
    return Band::Model<SelectGameModel>()->GetLevelData(level.LevelID).value_or(GameModeLevelData{level.LevelID});
}

bool IsEndless(const LevelConfigData& level) {
    return EnumNamed<ZorvikDefines::EnumLevelMoodType>(level.LevelMood) == ZorvikDefines::EnumLevelMoodType::endless;
}

ZorvikDefines::EnumLevelDifficulty DifficultyOf(const LevelConfigData& level) {
    return EnumNamed<ZorvikDefines::EnumLevelDifficulty>(level.LevelDifficulty);
}

Color TitleColorOf(const LevelConfigData& level) { return Color::Rgb(IsEndless(level) ? 0xFF644B : 0xEBE2D4); }

} // namespace Zorvik
