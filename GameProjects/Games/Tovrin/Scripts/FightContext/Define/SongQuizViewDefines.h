#pragma once
#include "GameLauncher/Common/EnumNamed.h"
#include "Tovrin/Scripts/GameContext/Audio/AudioConfig.h"
#include "engine/core/Color.h"
#include "engine/core/Enum.h"
#include "engine/core/Error.h"
#include "engine/core/TypeInfo.h"
#include "engine/io/Random.h"

namespace Tovrin {

// The codes of the fight runtime's frames.
ENUM(FightBehavior, SelectSprite = 1, RoundStart = 2, PlayerAnswerTimeout = 3)

// The servers send the members of several of these by name.
ENUM(EnumStateMachineType, FightSelectSpriteProgress, FightShowElfBattlesProgress, FightStartProgress,
     FightReportRoundsProgress, FightAnswerQuestionsProgress, FightCommitAnswerWaitFinishProgress,
     FightPublicAnswerProgress, FightGameOverProgress, FightDisposeProgress, FightSyncGameProgress)
ENUM(EnumGameEventType, GameStart, SelectStart, RoundStart, AnswerStart, AnswerEnd, ScoreStart, AnnounceAnswerStart,
     AnswerSubmit)
ENUM(EnumSyncGameType, Standby, Syncing, Synced, SyncFailed)
// With `cancel` the server is not told: it has ended the battle itself.
ENUM(EnumQuitGameReasonType, exitGame, closeSettlementPage, other, cancel)
ENUM(EnumCategoryType, guide, prelude, acapella, lyricAudio, ai, firstWord, fillBlank, parody, overlapped, emoji)
ENUM(EnumDifficultyType, Novice = 10, Easy = 20, Normal = 30, Difficult = 40, SuperHard = 50)
// `oops` is no answer in time.
ENUM(EnumAnswerResultType, None, wrong, oops, good, perfect)
ENUM(EnumDetailItemReasonType, good, perfect, wrong, oops, difficulty, combo, skillBuff, attacked)
ENUM(EnumOnlineStateType, Normal = 1, Exit = 2, Offline = 3)
ENUM(EnumTrtcStatusType, NotConnected, Connecting, Connected)
// The user stands on the left.
ENUM(EnumTeamCamp, LeftSolo, RightSolo)
ENUM(EnumAnswerOptionsType, DisableOptions, GrayOptions, EnableOptions, ErrorOptions, GreenOptions)
ENUM(EnumBottomPanelEventType, Back, Expression, Chat, MicSwitch)
ENUM(EnumSkillTargetType, Self, Enemy)
ENUM(EnumEffectHiddenResType, None, AddScoreNodeAnim)
// The ids of the board's tweens, given to SetId as they are; FightManager::ExecuteKillFightAnim kills them all.
ENUM(EnumViewAnimName, PlayEnterStartAnimation = 10000, PlayDealerChangeAnimation, PlayReportRoundsAnimation,
     PlayTransitionQuestionAnimation, PlayAnswerItemAnimation, ComboEffectAnimation, TimeCountDownUIAnimation,
     PlayScoreboardAnimation, PlayScoreboardFadeOutAnimation, PlayScoreboardAnimation_Other, PlayAnswerRevealAnimation,
     PlayDanmaResultAnimation, PlayPlayerElfShowTimeAnim, PlayEnemyElfShowTimeAnim, PlayScoreRollAnimation)

namespace SongQuizViewDefines {

inline constexpr const char* FightLogTag = "SQFightTag";
// Seconds without the message connection after which a battle is given up.
inline constexpr int ReconnectTimeout = 300;

// Green for a gain, red for a loss.
Color GetScoreTextColor(bool isGreenOrRed);
// The address of a sprite's small head.
std::string GetElfImageName(const std::string& elfCode);

template <NamedEnum E> E GetRandomEnumValue() {
    auto values = EnumValues<E>();
    return values[Random::Common().Range(0, int(values.size()))];
}

namespace Language {
// The heading of a kind of question, in the current language.
std::string GetCategoryTypeLanguage(EnumCategoryType category);
} // namespace Language

namespace Audio {
// The jingle that announces a kind of question.
EAudioName GetAudioName(EnumCategoryType category);
} // namespace Audio

} // namespace SongQuizViewDefines

} // namespace Tovrin
