#pragma once
#include "Tovrin/Scripts/FightContext/DataStruct/GameEventMessages.h"
#include "Tovrin/Scripts/FightContext/DataStruct/RoundMessages.h"
#include "engine/core/Property.h"
#include "engine/core/Shared.h"

namespace Tovrin {

// What a right answer is worth to the user.
struct BasicScoreInfoData {
    // In the round before, and now.
    int LastScore = 0, Score = 0;
    bool IsShowBasicScoreIncreasedAnim = false;
    // The user's skill has raised it.
    bool IsTriggerDwSkill = false;
};

// The banner that opens a round.
struct RoundUIData {
    Property<int> CurrentRound;
    int TotalRound = 0;
    // The heading of the kind of question.
    Property<std::string> QuestionName;
    Property<EnumCategoryType> CategoryType;
    Property<EnumDifficultyType> DifficultyType;
    // Reported for every round, and again when a skill raises it.
    Property<std::optional<BasicScoreInfoData>> RoundBasicScore{std::nullopt, Report::EverySet};

    void SetData(int roundId, int totalRoundNum, const IM_RoundSubject& subject, int lastRoundScore, int roundScore,
                 int isBasicScoreIncreased);
    void SetTriggerDwSkill(bool isTriggered);
};

// The question.
struct RaiseQuestionUIData {
    int Id = 0;
    // "3/8".
    Property<std::string> RoundText;
    Property<EnumCategoryType> Category;
    EnumDifficultyType DifficultyType{};
    Property<std::string> QuestionName;
    // Its lines, or its pictures' URLs.
    Property<std::vector<std::string>> QuestionDesc{{}, Report::EverySet};
    // The URL of its one sound.
    Property<std::string> AudioUrls{"", Report::EverySet};
    // The user's last result; a new round does not clear it.
    Property<EnumAnswerResultType> AnswerResultType;

    void SetData(const IM_RoundSubject& subject, const std::string& roundText);
    void SetResultData(const std::string& result);
};

// A card.
struct AnswerItemData {
    int Id = 0, Index = 0;
    std::string AnswerText;
    bool IsCorrect = false;
    // A skill covers it. This is set after the card has been reported, without a report of its own.
    bool IsHidden = false;
};

// How a player has answered.
struct AnswerResultStruct {
    int64_t UserId = 0;
    // -1 when no card was chosen.
    int CommitAnswerId = -1;
    EnumAnswerResultType Result = EnumAnswerResultType::None;
    // The right card and its sounds. Only the user's own result can have them.
    int CorrectAnswerId = -1;
    std::optional<std::vector<std::string>> AudioList;

    // Takes all but the right card and its sounds.
    void UpdateBaseInfo(const AnswerResultStruct& other);
    bool operator==(const AnswerResultStruct&) const = default;
};

// The cards.
struct ChooseAnswerGroupData {
    EnumDifficultyType DifficultyType{};
    Property<std::vector<Held<AnswerItemData>>> AnswerDataList;
    // One for each player who has answered; reported with every result, and as empty when a round begins.
    Property<std::vector<AnswerResultStruct>> AnswerResultList{{}, Report::EverySet};
    // The right card, set with each reveal.
    Property<std::optional<IM_LastSubject>> LastSubject{std::nullopt, Report::EverySet};

    void SetData(const IM_RoundSubject& subject);
    void SetHiddenAnswerIds(const std::vector<int>& ids);
    void SetLastSubject(std::optional<IM_LastSubject> lastSubject) { LastSubject.Set(lastSubject); }
    void SetAnswerResultType(int64_t userId, int commitAnswerId, const std::string& result,
                             const std::optional<IM_FinishedAnswer>& correctAnswer);
    void Clear() { AnswerResultList.Set({}); }
};

struct AnswerPanelData {
    const Held<RoundUIData> RoundUiData = std::make_shared<RoundUIData>();
    const Held<RaiseQuestionUIData> RaiseQuestionUiData = std::make_shared<RaiseQuestionUIData>();
    const Held<Tovrin::ChooseAnswerGroupData> ChooseAnswerGroupData = std::make_shared<Tovrin::ChooseAnswerGroupData>();
};

} // namespace Tovrin
