#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMRecords.h"
#include "engine/core/Shared.h"

namespace Zorvik {

ENUM(IMEventType, gameStart, pickCardStart, preparePlayCard, playCardFinished, snippetSelected, singFinished,
     challengeCardUpdate, songquizCardUpdate, songquizAnnounceAnswer, randomSinger, singerCardUpdate, singerCardGiveUp,
     cardErase, roundOver, dying, reviveGiveUp, revive, swapCardUsed, hammerUsed, eraserUsed)

// Something that a room message has to show. The kind `dying` has nothing but these fields.
struct IM_EventInfo {
    virtual ~IM_EventInfo() = default;

    IMEventType event{};
    int eventId = 0;
    // Unless empty, it is posted back once the event has been shown, and the server waits for that.
    std::string callbackParams;
    FIELDS(event, eventId, callbackParams)

    // The record of the text's kind, which is given by name or by number. Empty, and logged, for an unknown kind.
    // Raises a JsonError for a text that does not fit.
    static Held<IM_EventInfo> Read(std::string_view text);
};

struct IM_GameStartEvent : IM_EventInfo {
    // The play resumes a saved one.
    int isArchive = 0;
    FIELDS_OF(IM_EventInfo, isArchive)
};

struct IM_AvailableCardInfo {
    IM_CardInfo card;
    int isAvailable = 0;
    FIELDS(card, isAvailable)
};

struct IM_PickCardStartEvent : IM_EventInfo {
    int64_t userId = 0, startTime = 0, endTime = 0;
    std::vector<IM_AvailableCardInfo> cards;
    FIELDS_OF(IM_EventInfo, userId, startTime, endTime, cards)
};

struct IM_PreparePlayCardEvent : IM_EventInfo {
    int64_t userId = 0, startTime = 0, endTime = 0;
    FIELDS_OF(IM_EventInfo, userId, startTime, endTime)
};

struct IM_PlayCardFinishedEvent : IM_EventInfo {
    int64_t userId = 0;
    int isTimeout = 0;
    // 1 when the card opened a challenge.
    int eraseTrigger = 0;
    // A pass has no cards.
    std::optional<IM_CardInfo> playedCard, targetCard;
    FIELDS_OF(IM_EventInfo, userId, isTimeout, eraseTrigger, playedCard, targetCard)
};

struct IM_SnippetSelectedEvent : IM_EventInfo {
    int64_t userId = 0;
    int snippetId = 0;
    FIELDS_OF(IM_EventInfo, userId, snippetId)
};

// The record that a take has earned: 10 silver, 20 gold, 30 chroma.
struct IM_SingStatistics {
    int newVinylrecord = 0, isUpgrade = 0, keepChroma = 0;
    int64_t newVinylrecordId = 0;
    FIELDS(newVinylrecord, isUpgrade, keepChroma, newVinylrecordId)
};

struct IM_SingFinishedEvent : IM_EventInfo {
    int64_t userId = 0;
    IM_SingResultType singResult{};
    IM_SingStatistics singStatistics;
    std::string snippetName;
    int snippetId = 0;
    FIELDS_OF(IM_EventInfo, userId, singResult, singStatistics, snippetName, snippetId)
};

struct IM_SnippetInfo {
    int snippetId = 0;
    int64_t singUserId = 0;
    IM_SingResultType singResult{};
    FIELDS(snippetId, singUserId, singResult)
};

struct IM_ChallengeCardUpdateEvent : IM_EventInfo {
    // How many must be passed.
    int snippetNumOfSuccess = 0;
    // The snippets sung so far.
    std::vector<IM_SnippetInfo> snippets;
    FIELDS_OF(IM_EventInfo, snippetNumOfSuccess, snippets)
};

struct IM_SongquizCardUpdateEvent : IM_EventInfo {
    // The right answers needed, and those given.
    int subjectNumOfSuccess = 0, correctSubjectNum = 0;
    FIELDS_OF(IM_EventInfo, subjectNumOfSuccess, correctSubjectNum)
};

struct IM_SongquizAnnounceAnswerEvent : IM_EventInfo {
    int64_t startTime = 0, endTime = 0;
    int submittedAnswerId = 0, correctAnswerId = 0;
    FIELDS_OF(IM_EventInfo, startTime, endTime, submittedAnswerId, correctAnswerId)
};

struct IM_RandomSingerEvent : IM_EventInfo {
    std::vector<IM_SingerInfo> singers;
    FIELDS_OF(IM_EventInfo, singers)
};

struct IM_SungSongInfo {
    int64_t userId = 0;
    std::vector<std::string> names;
    FIELDS(userId, names)
};

struct IM_SingerCardUpdateEvent : IM_EventInfo {
    // How many must be sung.
    int songNumOfSuccess = 0;
    std::vector<IM_SungSongInfo> sungSongs;
    int64_t userId = 0;
    int isDuplicate = 0;
    FIELDS_OF(IM_EventInfo, songNumOfSuccess, sungSongs, userId, isDuplicate)

    // The songs sung by both players, or by this one.
    int GetSuccessCount(std::optional<int64_t> singUserId = {}) const;
};

struct IM_SingerCardGiveUpEvent : IM_EventInfo {
    int64_t userId = 0;
    FIELDS_OF(IM_EventInfo, userId)
};

struct EraseInfo {
    ZorvikCardType cardType{};
    // Per cent of the kind's base damage.
    int comboBonus = 0;
    FIELDS(cardType, comboBonus)
};

// One wave: all lines on the table go at once.
struct IM_CardEraseEvent : IM_EventInfo {
    // For the erased cells, row by row.
    std::vector<IM_CardInfo> newCards;
    // The lines of this move so far.
    int combo = 0;
    std::vector<EraseInfo> eraseInfo;
    int64_t bossDeductHp = 0;
    // After the wave.
    std::string bossStageId;
    FIELDS_OF(IM_EventInfo, newCards, combo, eraseInfo, bossDeductHp, bossStageId)
};

struct IM_RoundOverEvent : IM_EventInfo {
    std::string roundResult;
    int playerDeductedHp = 0;
    FIELDS_OF(IM_EventInfo, roundResult, playerDeductedHp)

    bool IsSuccess() const { return roundResult == "success"; }
};

struct IM_ReviveGiveUpEvent : IM_EventInfo {
    std::vector<int64_t> giveUpUserIds;
    FIELDS_OF(IM_EventInfo, giveUpUserIds)
};

struct IM_ReviveEvent : IM_EventInfo {};

struct IM_SwapCardUsedEvent : IM_EventInfo {
    IM_CardInfo newCard;
    int isCloseSwapCardPanel = 0;
    FIELDS_OF(IM_EventInfo, newCard, isCloseSwapCardPanel)
};

// Of the hammer too.
struct IM_EraserUsedEvent : IM_EventInfo {
    std::vector<int> erasedCardIds;
    std::vector<IM_CardInfo> newCards;
    FIELDS_OF(IM_EventInfo, erasedCardIds, newCards)
};

} // namespace Zorvik
