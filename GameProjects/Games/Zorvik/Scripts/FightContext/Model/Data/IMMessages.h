#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMRecords.h"

namespace Zorvik {

// The contents of the fight's room messages. Each of a message's `events` is the JSON of a record of IMEvents.h.

// Why snippets are offered.
ENUM(IM_ChangeReasonType, TriggerErase = 1, Selected = 2, SingFinished = 3)
ENUM(IM_SongquizProgressReasonType, playedCard, subjectStart, answerSubmitted, timeout)
ENUM(EGameOverReason, runaway, normal)
ENUM(EPauseReason, none, archive, partnerOffline)
ENUM(EContinueReason, refuseArchive, partnerOnline, cancelArchive)
ENUM(EInterruptReason, archive, normal, runaway, interrupt)

struct IM_GameStartInfo {
    IM_GameDataInfo baseInfo;
    std::vector<std::string> events;
    int configId = 0;
    std::string levelId;
    std::vector<IM_PlayerInfo> players;
    FIELDS(baseInfo, events, configId, levelId, players)
};

struct IM_RoundStartInfo {
    IM_GameDataInfo baseInfo;
    // What the boss had lost before this round.
    int64_t bossInitDeductTotalHp = 0;
    std::vector<std::string> events;
    FIELDS(baseInfo, bossInitDeductTotalHp, events)
};

struct IM_PickedCardInfo {
    IM_GameDataInfo baseInfo;
    std::vector<std::string> events;
    int isTimeout = 0;
    FIELDS(baseInfo, events, isTimeout)
};

struct IM_PreparePlayCardInfo {
    IM_GameDataInfo baseInfo;
    std::vector<std::string> events;
    FIELDS(baseInfo, events)
};

struct IM_SelectSnippetInfo {
    IM_GameDataInfo baseInfo;
    std::vector<std::string> events;
    std::optional<int64_t> startTime, endTime;
    IM_ChangeReasonType reason{};
    // Who may choose.
    std::vector<int64_t> availableUserIds;
    std::vector<IM_SingSnippetInfo> snippets;
    FIELDS(baseInfo, events, startTime, endTime, reason, availableUserIds, snippets)
};

struct IM_StartSingInfo {
    IM_GameDataInfo baseInfo;
    std::vector<std::string> events;
    int64_t startTime = 0, endTime = 0;
    IM_SingSnippetInfo singSnippet;
    // Of the guide vocal, in milliseconds.
    int originalPlayDuration = 0;
    int64_t singUserId = 0;
    IM_CardInfo playedCard;
    // The singer's guide vocals: those in stock, and the free ones.
    IM_PlayerPropInfo guideProp, guidePropFree;
    FIELDS(baseInfo, events, startTime, endTime, singSnippet, originalPlayDuration, singUserId, playedCard, guideProp,
           guidePropFree)
};

struct IM_SongquizProgressInfo {
    IM_GameDataInfo baseInfo;
    std::vector<std::string> events;
    int64_t userId = 0;
    IM_SongquizProgressReasonType reason{};
    int64_t startTime = 0, endTime = 0, prepareEndTime = 0;
    // From 1.
    int subjectSeq = 0;
    int totalSubjectNum = 0;
    IM_SongquizSubjectInfo subject;
    FIELDS(baseInfo, events, userId, reason, startTime, endTime, prepareEndTime, subjectSeq, totalSubjectNum, subject)
};

struct IM_SungSongDetailInfo {
    std::string name;
    int64_t userId = 0;
    FIELDS(name, userId)
};

struct IM_SingerProgressInfo {
    IM_GameDataInfo baseInfo;
    std::vector<std::string> events;
    int64_t startTime = 0, endTime = 0;
    IM_SingerInfo singer;
    int successTotalSongNum = 0;
    std::vector<int64_t> giveUpUserIds;
    IM_CardInfo playedCard;
    std::vector<IM_SungSongDetailInfo> sungSongs;
    FIELDS(baseInfo, events, startTime, endTime, singer, successTotalSongNum, giveUpUserIds, playedCard, sungSongs)
};

// Its baseInfo is the state before its events.
struct IM_PropUsedInfo {
    IM_GameDataInfo baseInfo;
    std::vector<std::string> events;
    int64_t userId = 0;
    IM_PropInfo prop;
    FIELDS(baseInfo, events, userId, prop)
};

// Its baseInfo is the state before its events.
struct IM_ChallengeFinishedInfo {
    IM_GameDataInfo baseInfo;
    std::vector<std::string> events;
    // Who played the card, and the card.
    int64_t userId = 0;
    IM_CardInfo playerOrgCard;
    std::string challengeResult;
    FIELDS(baseInfo, events, userId, playerOrgCard, challengeResult)

    bool IsSuccess() const { return challengeResult == "success"; }
};

struct IM_DyingInfo {
    IM_GameDataInfo baseInfo;
    std::vector<std::string> events;
    // Of the wait for a revive.
    int64_t startTime = 0, endTime = 0;
    std::vector<PlayerGold> playersGold;
    FIELDS(baseInfo, events, startTime, endTime, playersGold)
};

struct IM_PlayerStatDetailInfo {
    int successSnippetNum = 0, singerSongNum = 0, songquizCorrectNum = 0;
    int64_t damage = 0;
    FIELDS(successSnippetNum, singerSongNum, songquizCorrectNum, damage)
};

struct IM_TeamStatItemInfo {
    int64_t userId = 0;
    int isNewRecord = 0;
    std::optional<int> rank;
    IM_PlayerStatDetailInfo stat;
    FIELDS(userId, isNewRecord, rank, stat)
};

// How many of a player's moves made `combo` lines.
struct IM_EreaseComboItemInfo {
    int combo = 0, count = 0;
    FIELDS(combo, count)
};

struct IM_EreaseStatInfo {
    int64_t userId = 0;
    std::vector<IM_EreaseComboItemInfo> eraseCombos;
    FIELDS(userId, eraseCombos)
};

struct IM_GameOverInfo {
    IM_GameDataInfo baseInfo;
    std::vector<std::string> events;
    int64_t startTime = 0;
    EGameOverReason reason{};
    // An endless level has its outcome in endlessResult, and no grade.
    std::string grade, qrCodeLink, result, endlessResult;
    std::vector<IM_TeamStatItemInfo> teamStat;
    std::vector<IM_EreaseStatInfo> eraseStat;
    FIELDS(baseInfo, events, startTime, reason, grade, qrCodeLink, result, endlessResult, teamStat, eraseStat)

    bool IsSuccess() const;
    bool IsNewRecord(int64_t userId) const { return GetTeamState(userId).isNewRecord == 1; }
    // All zero for a user who is not listed.
    IM_TeamStatItemInfo GetTeamState(int64_t userId) const;
    IM_EreaseStatInfo GetEreaseState(int64_t userId) const;
};

struct IM_GamePauseInfo {
    IM_GameDataInfo baseInfo;
    EPauseReason reason{};
    int64_t startTime = 0, endTime = 0;
    // Who caused the pause.
    int64_t promoterUserId = 0;
    FIELDS(baseInfo, reason, startTime, endTime, promoterUserId)
};

struct IM_GameContinueInfo {
    IM_GameDataInfo baseInfo;
    EContinueReason reason{};
    // Who ended the pause.
    int64_t userId = 0;
    FIELDS(baseInfo, reason, userId)
};

struct IM_GameInterruptInfo {
    IM_GameDataInfo baseInfo;
    EInterruptReason reason{};
    FIELDS(baseInfo, reason)
};

struct IM_MemberChangeInfo {
    IM_GameDataInfo baseInfo;
    FIELDS(baseInfo)
};

} // namespace Zorvik
