/*
 * Fills the records behind the round's banner, question and cards, first from the round's subject
 * and later from results and skills. Values that the board follows go through Property::Set, while
 * plain fields change silently, so a reader of those depends on a neighbouring report. Results are
 * kept one per player and merged when a player's result comes again.
 */
#include "Tovrin/Scripts/FightContext/Model/DataView/AnswerPanelData.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Tovrin {

void RoundUIData::SetData(int roundId, int totalRoundNum, const IM_RoundSubject& subject, int lastRoundScore,
                          int roundScore, int isBasicScoreIncreased) {
    // A plain field without a report, so it is written before CurrentRound, whose subscribers may
    // read both.
    TotalRound = totalRoundNum;
    CurrentRound.Set(roundId);
    CategoryType.Set(EnumNamed<EnumCategoryType>(subject.category));
    DifficultyType.Set(EnumDifficultyType(subject.difficulty));
    // Reads CategoryType back, so that must have been set above.
    QuestionName.Set(SongQuizViewDefines::Language::GetCategoryTypeLanguage(CategoryType.Value()));
    RoundBasicScore.Set(BasicScoreInfoData{lastRoundScore, roundScore, isBasicScoreIncreased == 1, false});
}

void RoundUIData::SetTriggerDwSkill(bool isTriggered) {
    // Changes a copy and sets it back, since only Set reports. Before the first round there is no
    // score and nothing happens.
    auto score = RoundBasicScore.Value();
    if (!score) return;
    score->IsTriggerDwSkill = isTriggered;
    RoundBasicScore.Set(score);
}

void RaiseQuestionUIData::SetData(const IM_RoundSubject& subject, const std::string& roundText) {
    Id = subject.subjectId;
    Category.Set(EnumNamed<EnumCategoryType>(subject.category));
    RoundText.Set(roundText);
    DifficultyType = EnumDifficultyType(subject.difficulty);
    QuestionName.Set(SongQuizViewDefines::Language::GetCategoryTypeLanguage(Category.Value()));
    // Only missing texts are replaced by the one error line; an empty list stays empty.
    QuestionDesc.Set(subject.texts.value_or(std::vector<std::string>{"数据异常:服务器下发的题目texts参数为null"}));
    AudioUrls.Set(subject.audioUrl);
}

void RaiseQuestionUIData::SetResultData(const std::string& result) {
    if (result.empty()) Log::Error("答题评分结果数据异常值:");
    AnswerResultType.Set(result.empty() ? EnumAnswerResultType::None : EnumNamed<EnumAnswerResultType>(result));
}

void AnswerResultStruct::UpdateBaseInfo(const AnswerResultStruct& other) {
    UserId = other.UserId;
    CommitAnswerId = other.CommitAnswerId;
    Result = other.Result;
}

void ChooseAnswerGroupData::SetData(const IM_RoundSubject& subject) {
    DifficultyType = EnumDifficultyType(subject.difficulty);
    std::vector<Held<AnswerItemData>> cards;
    // The index is the number of cards already added, so the first card gets 0 and the second 1.
    for (auto& answer : subject.answers)
        cards.push_back(
            std::make_shared<AnswerItemData>(answer.answerId, int(cards.size()), answer.text, answer.isCorrect == 1));
    AnswerDataList.Set(std::move(cards));
}

void ChooseAnswerGroupData::SetHiddenAnswerIds(const std::vector<int>& ids) {
    // Flags the shared cards in place, so whoever holds a card sees it. Cards not in ids keep
    // their flag; only SetData, with new cards, starts from uncovered ones.
    for (auto& card : AnswerDataList.Value())
        if (std::ranges::count(ids, card->Id)) card->IsHidden = true;
}

void ChooseAnswerGroupData::SetAnswerResultType(int64_t userId, int commitAnswerId, const std::string& result,
                                                const std::optional<IM_FinishedAnswer>& correctAnswer) {
    auto type = ParseEnum<EnumAnswerResultType>(result, Case::Ignore);
    // An unknown result is logged but still recorded, as None, so the player counts as having
    // answered.
    if (!type) Log::Error("转换答题结果到枚举值失败,异常值 result:" + result);
    AnswerResultStruct answered{
        .UserId = userId, .CommitAnswerId = commitAnswerId, .Result = type.value_or(EnumAnswerResultType::None)};
    if (correctAnswer) {
        answered.CorrectAnswerId = correctAnswer->answerId;
        answered.AudioList = correctAnswer->audioUrls;
    }

    auto results = AnswerResultList.Value();
    auto earlier = std::ranges::find(results, userId, &AnswerResultStruct::UserId);
    // An entry that already has sounds keeps its right card and sounds, and takes only the new
    // card and result. For example, a first result with right card 3 and sounds, followed by one
    // without, still has CorrectAnswerId 3. An entry without sounds is replaced whole.
    if (earlier == results.end())
        results.push_back(answered);
    else if (earlier->AudioList)
        earlier->UpdateBaseInfo(answered);
    else
        *earlier = answered;
    AnswerResultList.Set(std::move(results));
}

} // namespace Tovrin
