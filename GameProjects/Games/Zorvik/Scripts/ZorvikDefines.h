#pragma once
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Enum.h"

namespace Zorvik {

ENUM(ZorvikCardType, none, sing, challenge, songquiz, singer)

// PENDING: the tables, the sprite names, the report's buttons and LanguageKey.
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

// Empty, and logged, for a number that is no currency.
std::string GetResBoxIconName(EnumCurrencyType currency);

} // namespace ZorvikDefines

} // namespace Zorvik
