#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Color.h"
#include "engine/core/Enum.h"

namespace Zorvik {

ENUM(ZorvikProcess, GameStart, RoundStart, PickCardStart, PickCard, PlayCard, Challenge, ChallengeFinished, RoundOver,
     WaitRevive, GameOver, GameSettle)
ENUM(ZorvikChallengeProcess, None, Selection, Singing, SongGuessing, AnswerAnnounced, ResultDisplay, ProcessUpdate)
// The moon.
ENUM(ZorvikGameStageType, None, BloodMoon, LunarEclipse)
ENUM(PlayRankType, TotalRank, FriendsRank)

namespace ZorvikFightDefine {
// For the prompts of the own turn and their like; other texts are white.
inline constexpr Color HighlightTextColor = Color::Rgb(0xFFD84F);
} // namespace ZorvikFightDefine

// What a user's fights remember from one to the next.
struct ZorvikFightLocalSaveData {
    // The hint for the first card has been shown.
    bool isShowPlayCardGuide = false;
    FIELDS(isShowPlayCardGuide)
};

} // namespace Zorvik
