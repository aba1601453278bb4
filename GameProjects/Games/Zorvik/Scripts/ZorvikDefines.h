#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Enum.h"
#include <map>

namespace Zorvik {

struct ChallengeModeGradeConfigData;

ENUM(ZorvikCardType, none, sing, challenge, songquiz, singer)

// What lobby and fight share: enumerations, and the names of sprites and texts. LanguageKey.h has more of those.
namespace ZorvikDefines {

// The camps.
ENUM(EnumMBTIType, None, ISTJ, ESTJ, INFJ, ENFJ, ISTP, ESTP, INFP, ENFP, ISFJ, ESFJ, INTJ, ENTJ, ISFP, ESFP, INTP, ENTP)
ENUM(EnumBackGroundLandsType, Blue = 1, Green, Purple, Yellow)
ENUM(EnumLevelMoodType, challenge, endless)
ENUM(EnumLevelDifficulty, none, easy, normal, hard, survival, conquer)
// Lyrics hidden, lyrics shuffled.
ENUM(EnumSongType, YC, LX)
ENUM(EnumCurrencyType, Diamond, DriedFish)
ENUM(ShopItemType, prop, cat, cardOutfit)
ENUM(EnumIllustrationType, all, cat, card)
ENUM(EnumNewbieType, None = -1, Unfinished, Skip, Finished, FinishedWithPassAnyLevel)

enum class EnumReportHomeButtonType {
    Help,
    Close,
    DailyTasks,
    Rank,
    ChangeCamp,
    WhereAmI,
    Record,
    StartGame,
    SavedGames,
    Backpack,
    Gallery,
    Achievement,
    Shop,
    Notice,
    Settings,
    Guide,
    GroupChat
};
// What the report calls that key.
std::string ReportedName(EnumReportHomeButtonType button);

// Colours are "#RRGGBB". Only easy, normal and hard have one; the camp None has no land, and the card none nothing.
extern const std::map<EnumLevelDifficulty, std::string> LevelDifficultyToColorMaping;
extern const std::map<EnumMBTIType, EnumBackGroundLandsType> MBTIToLandsMaping;
extern const std::map<ZorvikCardType, std::string> CardNameLanguageKeyMaping, CardDescriptionLanguageKeyMaping,
    CardColorMaping, CardIconPathMaping, CardBigIconPathMaping, CardDefaultSkinResSmallMaping,
    CardDefaultSkinResBigMaping;

// All but None, and all but none.
std::vector<EnumMBTIType> GetMbtiTypes();
std::vector<ZorvikCardType> GetCardTypes();

// The addresses of sprites.
inline constexpr auto MissingCatResName = "marrow_beck_pve_cat_silhouette";
std::string GetRankScoreImageName(const ChallengeModeGradeConfigData& grade);
std::string GetLeaderCatImageName(EnumMBTIType camp);
std::string GetRankNoImageName(int rank);
std::string GetRepresentImageName(EnumMBTIType camp, int index);
std::string GetStageResName(EnumMBTIType camp);
// Empty, and logged, for a number that is no currency.
std::string GetResBoxIconName(EnumCurrencyType currency);

} // namespace ZorvikDefines

} // namespace Zorvik
