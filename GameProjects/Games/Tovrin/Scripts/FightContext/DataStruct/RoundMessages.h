#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "foundation/TextOfFields.h"
#include "kits/data/User.h"
#include <optional>
#include <vector>

namespace Tovrin {

// The room messages about members and rounds. Times are the server's milliseconds; flags are 1 for yes.

struct IM_Member {
    Kesto::Kit::DataStruct::User user;
    // An EnumOnlineStateType.
    int onlineStatus = 0;
    // 1 while the microphone is on.
    int voiceStatus = 0;
    FIELDS(user, onlineStatus, voiceStatus)
};

struct IM_MemberItem {
    IM_Member member;
    FIELDS(member)
};

struct IM_MEMBERCHANGE {
    std::vector<IM_MemberItem> players;
    FIELDS(players)
};

struct IM_RoundStartUserInfo {
    IM_Member member;
    int spriteId = 0, isVirtualUser = 0;
    FIELDS(member, spriteId, isVirtualUser)

    int64_t UserId() const { return member.user.userId; }
};

struct IM_PkInfo {
    std::vector<IM_RoundStartUserInfo> players;
    FIELDS(players)
};

// What a right answer is worth to a player in this round, and was in the one before.
struct IM_PlayersRound {
    int64_t userId = 0;
    int roundScore = 0, lastRoundScore = 0, isBasicScoreIncreased = 0;
    FIELDS(userId, roundScore, lastRoundScore, isBasicScoreIncreased)
};

struct IM_RoundAnswer {
    int answerId = 0;
    std::string text;
    int isCorrect = 0;
    FIELDS(answerId, text, isCorrect)
};

// A question.
struct IM_RoundSubject {
    int subjectId = 0;
    std::optional<std::vector<std::string>> texts;
    // The category is the name of an EnumCategoryType, the difficulty the value of an EnumDifficultyType.
    std::string audioUrl, category;
    int difficulty = 0;
    std::vector<IM_RoundAnswer> answers;
    FIELDS(subjectId, texts, audioUrl, category, difficulty, answers)
};

struct IM_ROUNDSTART {
    std::string playId;
    int msgSeq = 0;
    // A user's id.
    int64_t dealer = 0;
    // Comes with the first round.
    std::optional<IM_PkInfo> pkInfo;
    // From 1.
    int roundId = 0;
    // The moment at which answering ends.
    int64_t submitAnswerTimout = 0;
    int totalRoundNum = 0;
    // The milliseconds allowed for an answer.
    int submitDuration = 0;
    std::optional<std::vector<IM_PlayersRound>> playersRound;
    IM_RoundSubject subject;
    FIELDS(playId, msgSeq, dealer, pkInfo, roundId, submitAnswerTimout, totalRoundNum, submitDuration, playersRound,
           subject)

    // All zero, with an error in the log, when the player is not listed.
    IM_PlayersRound GetPlayerRoundData(int64_t userId) const;
};

// The right answer, and the sounds that reveal it.
struct IM_FinishedAnswer {
    int answerId = 0;
    std::vector<std::string> audioUrls;
    FIELDS(answerId, audioUrls)

    std::string ToString() const { return TextOfFields(*this); }
};

struct IM_AnswerTimeoutData {
    std::string playId;
    int msgSeq = 0, roundId = 0;
    std::vector<int64_t> timeoutUserIds;
    int subjectId = 0;
    IM_FinishedAnswer answer;
    FIELDS(playId, msgSeq, roundId, timeoutUserIds, subjectId, answer)
};

} // namespace Tovrin
