#pragma once
#include "Tovrin/Scripts/FightContext/Define/SongQuizViewDefines.h"
#include "foundation/TextOfFields.h"
#include <optional>
#include <vector>

namespace Tovrin {

// The events by which the server drives a round. Times are its milliseconds; flags are 1 for yes.

// The answer that is revealed at the end of a round.
struct IM_LastSubject {
    int answerId = 0;
    FIELDS(answerId)
};

// Whether the server waits to hear that an event has been shown, and what to tell it then.
struct OnFinished {
    int isCallback = 0;
    std::string callbackContext;
    FIELDS(isCallback, callbackContext)

    std::string ToString() const { return TextOfFields(*this); }
};

struct RoundResult {
    int64_t userId = 0;
    int totalScore = 0;
    FIELDS(userId, totalScore)
};

// A skill that was tried.
struct RuleInfo {
    int ruleId = 0, skillId = 0, isEffective = 0;
    // What fills the placeholders of the skill's texts.
    std::vector<std::string> languageParams;
    FIELDS(ruleId, skillId, isEffective, languageParams)

    std::string ToString() const { return TextOfFields(*this); }
};

// One line of a round's score.
struct SettlementItem {
    // 0 when no skill is involved.
    int ruleId = 0;
    // The name of an EnumDetailItemReasonType.
    std::string reason;
    int score = 0, finalScore = 0, combo = 0;
    FIELDS(ruleId, reason, score, finalScore, combo)
};

struct SubjectSettlementDetail {
    int64_t userId = 0;
    int finalScore = 0;
    std::vector<SettlementItem> items;
    FIELDS(userId, finalScore, items)
};

// What an event means for one player.
struct EventResponse {
    int64_t respUserId = 0, displayUserId = 0;
    // The name of an EnumAnswerResultType.
    std::string answerResult;
    int answerId = 0;
    std::vector<int> hiddenAnswerIds;
    std::optional<RuleInfo> rule;
    std::optional<SubjectSettlementDetail> subjectSettlementDetail;
    FIELDS(respUserId, displayUserId, answerResult, answerId, hiddenAnswerIds, rule, subjectSettlementDetail)

    // On whose side it is shown.
    int64_t ShownUserId() const { return displayUserId > 0 ? displayUserId : respUserId; }
};

struct IM_EventsData {
    // Counts up by one through the battle.
    int eventId = 0;
    int roundId = 0;
    std::string eventName;
    // Until then the cards lie face down.
    int64_t answerMaskEndTime = 0;
    std::optional<IM_LastSubject> lastSubject;
    int64_t eventTime = 0;
    // Whom it is about; 0 for both players.
    int64_t throwUserId = 0;
    OnFinished onFinished;
    std::optional<std::vector<RoundResult>> roundResult;
    std::vector<EventResponse> respList;
    FIELDS(eventId, roundId, eventName, answerMaskEndTime, lastSubject, eventTime, throwUserId, onFinished, roundResult,
           respList)

    std::string ToString() const { return TextOfFields(*this); }

    // None for a name that this client does not know.
    std::optional<EnumGameEventType> Type() const { return ParseEnum<EnumGameEventType>(eventName); }
};

struct IM_GameEventsData {
    int roomId = 0;
    std::string playId;
    std::vector<IM_EventsData> events;
    FIELDS(roomId, playId, events)
};

} // namespace Tovrin
