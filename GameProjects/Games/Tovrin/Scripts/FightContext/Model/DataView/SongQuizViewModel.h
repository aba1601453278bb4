#pragma once
#include "Tovrin/Scripts/FightContext/Model/DataView/AnswerPanelData.h"
#include "Tovrin/Scripts/FightContext/Model/DataView/ScoreBoardData.h"
#include "Tovrin/Scripts/FightContext/Model/DataView/StagePanelData.h"
#include "Tovrin/Scripts/FightContext/Model/DataView/TopPanelData.h"
#include "framework/mvs/ContextItem.h"

namespace Tovrin {

struct BottomPanelData {
    // The user's microphone.
    Property<bool> IsMicState;

    void SetMicState(bool isMicOpen) { IsMicState.Set(isMicOpen); }
};

// All that the board shows, a record for each of its areas. The battle writes, and the board subscribes; it hears of a
// change inside the call that makes it. Each battle has its own, and a widget may hold a record beyond the battle.
class SongQuizViewModel : public BaseModel {
public:
    const Held<Tovrin::TopPanelData> TopPanelData = std::make_shared<Tovrin::TopPanelData>();
    const Held<Tovrin::StagePanelData> StagePanelData = std::make_shared<Tovrin::StagePanelData>();
    const Held<Tovrin::AnswerPanelData> AnswerPanelData = std::make_shared<Tovrin::AnswerPanelData>();
    const Held<Tovrin::ScoreBoardData> ScoreBoardData = std::make_shared<Tovrin::ScoreBoardData>();
    const Held<Tovrin::BottomPanelData> BottomPanelData = std::make_shared<Tovrin::BottomPanelData>();
    // One for each player who has been scored in this round.
    std::vector<Held<AnswerSettlementDetail>> AnswerSettlementDetailList;

    // The versus intro is over. The board plays its entrance, then switches the battle to FightStartProgress.
    Event<> OnShowElfBattlesProgress;
    // A round begins, under a fresh fight token. Its question is in the records already.
    Event<const std::vector<EventResponse>&> OnReportRoundsState;
    Event<> OnAnswerQuestionsState;
    // The first of the two players has been scored, who may be the rival.
    Event<> OnCommitAnswerWaitFinishState;
    // The totals and the right answer are in the records, and the countdown has stopped.
    Event<bool /*isFinalRound*/> OnPublicAnswerState;

    int64_t GetMyUserId() const;
    Held<AnswerSettlementDetail> GetAnswerSettlementDetailByUserId(int64_t userId) const;

    // For the battle.

    void ClearLastRoundData();
    // Fills in the round's banner, question and cards.
    void SetRoundData(const IM_ROUNDSTART& round);
    // A player's result; the card is -1 when none was chosen. The sprite reacts to the first one of a round.
    void SetAnswerFinishData(int64_t userId, int subjectId, int commitAnswerId, const std::string& answerResult,
                             const std::optional<IM_FinishedAnswer>& correctAnswer);
    void SetOwnTimeout(int subjectId, const std::optional<IM_FinishedAnswer>& correctAnswer);
    // Only the user's time-out counts: the rival's follows as an event.
    void UpdateAnswerTimeoutData(const IM_AnswerTimeoutData& timeout);
    void SetMemberChangeData(const std::vector<IM_MemberItem>& members) { TopPanelData->UpdateUserInfoData(members); }
    void UpdateAnswerSettlementDetail(int roundId, int64_t throwUserId, const std::vector<EventResponse>& responses,
                                      const std::optional<OnFinished>& onFinished);

protected:
    void OnStart() override;
    void OnDestroy() override { TopPanelData->TimeCountDownUIData->StopCountdown(); }
};

} // namespace Tovrin
