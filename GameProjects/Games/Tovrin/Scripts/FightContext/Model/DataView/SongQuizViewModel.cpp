/*
 * Spreads what the battle receives over the records of the board's areas. SetRoundData loads a new
 * question, SetAnswerFinishData records how a player answered, UpdateAnswerSettlementDetail
 * gathers the scoring, and ClearLastRoundData empties the results of the round before. Time-outs
 * of the user go down the same path as answers. Most steps depend on whether a player is the user,
 * which is decided by comparing with GetMyUserId.
 */
#include "Tovrin/Scripts/FightContext/Model/DataView/SongQuizViewModel.h"
#include "GameLauncher/Service/Microphone.h"
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/core/Format.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Tovrin {

void SongQuizViewModel::OnStart() {
    Keep(Game::Service<Microphone>()->IsOn().Subscribe([this](bool isOn) {
        BottomPanelData->SetMicState(isOn);
        // The user's record may not exist yet; then only the bottom panel takes the state.
        if (auto own = TopPanelData->GetPlayerInfoUiDataByUserId(GetMyUserId())) own->MicSwitch.Set(isOn);
    }));
}

int64_t SongQuizViewModel::GetMyUserId() const { return RoomInfoModel::UserId(); }

Held<AnswerSettlementDetail> SongQuizViewModel::GetAnswerSettlementDetailByUserId(int64_t userId) const {
    for (auto& detail : AnswerSettlementDetailList)
        if (detail->UserId == userId) return detail;
    return nullptr;
}

void SongQuizViewModel::ClearLastRoundData() {
    AnswerPanelData->ChooseAnswerGroupData->Clear();
    ScoreBoardData->ClearSettlementDetailData();
    StagePanelData->ClearSettlementDetailData();
    // Drops only the list's share of each detail; a holder elsewhere keeps its own alive.
    AnswerSettlementDetailList.clear();
}

void SongQuizViewModel::SetRoundData(const IM_ROUNDSTART& round) {
    auto own = round.GetPlayerRoundData(GetMyUserId());
    AnswerPanelData->RoundUiData->SetData(round.roundId, round.totalRoundNum, round.subject, own.lastRoundScore,
                                          own.roundScore, own.isBasicScoreIncreased);
    AnswerPanelData->RaiseQuestionUiData->SetData(round.subject, Format("{}/{}", round.roundId, round.totalRoundNum));
    AnswerPanelData->ChooseAnswerGroupData->SetData(round.subject);
    ScoreBoardData->SetDifficulty(EnumDifficultyType(round.subject.difficulty));
    StagePanelData->SetDifficultyType(EnumDifficultyType(round.subject.difficulty));
}

void SongQuizViewModel::SetAnswerFinishData(int64_t userId, int subjectId, int commitAnswerId,
                                            const std::string& answerResult,
                                            const std::optional<IM_FinishedAnswer>& correctAnswer) {
    auto question = AnswerPanelData->RaiseQuestionUiData;
    // A mismatch is only logged; the result is applied regardless.
    if (subjectId != question->Id) Log::Error("数据异常,答题结果与当前题目id不匹配!");
    // The question and the large score board follow the user alone, while the stage and the card
    // results below take either player.
    if (userId == GetMyUserId()) {
        question->SetResultData(answerResult);
        ScoreBoardData->SetAnswerResultData(answerResult);
    }
    if (auto player = StagePanelData->GetStagePlayerDataByUserId(userId)) {
        // The flag must be tested before it is set on the next line. A repeated result for the
        // same player then updates the card results without starting the sprite's reaction again.
        if (!player->IsAnswerComplete) player->ElfContentUIData->SetAnimationTypeByAnswerResult(answerResult);
        player->SetAnswerComplete(true);
    }
    AnswerPanelData->ChooseAnswerGroupData->SetAnswerResultType(userId, commitAnswerId, answerResult, correctAnswer);
}

void SongQuizViewModel::SetOwnTimeout(int subjectId, const std::optional<IM_FinishedAnswer>& correctAnswer) {
    // The result is passed as the enum's name because SetAnswerFinishData takes text, as it comes
    // in messages, and has it parsed again.
    SetAnswerFinishData(GetMyUserId(), subjectId, -1, EnumName(EnumAnswerResultType::oops), correctAnswer);
}

void SongQuizViewModel::UpdateAnswerTimeoutData(const IM_AnswerTimeoutData& timeout) {
    int roundId = FightManager::RoomInfoModel()->RoundsId();
    // Logged only; a time-out with another round number is still processed below.
    if (timeout.roundId != roundId)
        Log::Error(Format("处理 [玩家答题超时] 结果失败, RoundId不匹配:{}!={}", timeout.roundId, roundId));
    if (std::ranges::count(timeout.timeoutUserIds, GetMyUserId())) SetOwnTimeout(timeout.subjectId, timeout.answer);
}

void SongQuizViewModel::UpdateAnswerSettlementDetail(int roundId, int64_t throwUserId,
                                                     const std::vector<EventResponse>& responses,
                                                     const std::optional<OnFinished>& onFinished) {
    if (!GetAnswerSettlementDetailByUserId(throwUserId))
        AnswerSettlementDetailList.push_back(
            std::make_shared<AnswerSettlementDetail>(roundId, throwUserId, onFinished));
    // Every detail sees the event, because a response may show on the side of the player who did
    // not cause it; each one picks its own by UserId. If player 1 causes an event and player 2
    // already has a detail, a skill shown on player 2's side lands there, and only player 1's
    // detail takes onFinished.
    for (auto& detail : AnswerSettlementDetailList) {
        detail->UpdateDetail(throwUserId, responses);
        detail->UpdateFinished(throwUserId, onFinished);
    }
}

} // namespace Tovrin
