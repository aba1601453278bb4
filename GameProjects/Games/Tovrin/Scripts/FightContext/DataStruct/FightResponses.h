#pragma once
#include "Tovrin/Scripts/FightContext/DataStruct/GameEventMessages.h"
#include "Tovrin/Scripts/FightContext/DataStruct/GameOverMessages.h"
#include "Tovrin/Scripts/FightContext/DataStruct/MatchMessages.h"
#include "Tovrin/Scripts/FightContext/DataStruct/RoundMessages.h"

namespace Tovrin {

struct CommitAnswerResponse {
    CommitAnswerResponse() = default;

    using Answer = IM_FinishedAnswer;
    // The name of an EnumAnswerResultType.
    std::string answerResult;
    int subjectId = 0;
    std::optional<Answer> answer;
    FIELDS(answerResult, subjectId, answer)

    std::string ToString() const { return TextOfFields(*this); }

    // The client's own notes, from which a resync shows the answer again: the round, the card and the milliseconds
    // used.
    int LocalRoundId = 0, LocalCommitId = 0, LocalCommitTime = 0;
};

// In a snapshot it says that the user has let the round's time run out.
struct IM_AnswerInfo {
    int subjectId = 0, answerId = 0;
    std::optional<CommitAnswerResponse::Answer> answer;
    FIELDS(subjectId, answerId, answer)

    std::string ToString() const { return TextOfFields(*this); }
};

ENUM(EnumSyncPlayDataType, Unknown, SelectSprite, RoundsStart, GameOver)

// The server's snapshot of a battle. Its readers raise a JsonError for a text that does not fit.
struct SyncPlayResponse {
    // The newest room message that began a phase, as JSON with its action and content.
    std::string latestIm;
    // Each an IM_EventsData, as JSON.
    std::vector<std::string> events;
    std::optional<IM_AnswerInfo> answerInfo;
    std::optional<IM_PkInfo> pkInfo;
    FIELDS(latestIm, events, answerInfo, pkInfo)

    // The server has no such battle.
    bool IsFinish() const { return latestIm.empty() && events.empty(); }
    // What `latestIm` is, and so which Get…Data reads it.
    EnumSyncPlayDataType GetLatestImDataType() const;
    IM_SELECTSPRITE GetSelectSpriteData() const;
    IM_ROUNDSTART GetRoundStartData() const;
    IM_GAMEOVER GetGameOverData() const;
    const std::optional<IM_PkInfo>& GetPkInfoData() const { return pkInfo; }
    std::vector<IM_EventsData> GetEventDataList() const;
};

} // namespace Tovrin
