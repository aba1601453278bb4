/*
 * Applies the server's game events to the board and moves the battle's state machine on. An event
 * is first recorded in the room model, which the round frame's waiting task watches, and then
 * handled by kind: round start, answer start, answer end, scoring and the published answer. The
 * handlers fill the view model before they switch the state, so that the new state finds its data.
 * Where an event that must fit the current round does not, a resync is requested instead.
 */
#include "Tovrin/Scripts/FightContext/Command/FrameCommand/GameEventFrameCommand.h"
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "Tovrin/Scripts/FightContext/Model/DataView/TableRows.h"
#include "engine/core/Format.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Tovrin {

namespace {

using Responses = std::vector<EventResponse>;

bool IsShownForUser(const EventResponse& response) { return response.ShownUserId() == RoomInfoModel::UserId(); }

// Logs a mismatch as well as reporting it; the caller decides what to do about the lost round.
bool IsRoundsIdValidData(int roundId) {
    int current = FightManager::RoomInfoModel()->RoundsId();
    if (roundId != current)
        Log::Error(Format("事件Id:{0}不属于与当前轮次不匹配,抛弃该事件。{0}!={1}", roundId, current));
    return roundId == current;
}

// The skill that covers a wrong card.
void ExecuteSkillLogicForYYY(const Responses& responses) {
    // Only the first response that is shown for the user and hides at least one answer counts.
    // Without one, the hidden ids are left as they are.
    auto covering = std::ranges::find_if(
        responses, [](auto& response) { return !response.hiddenAnswerIds.empty() && IsShownForUser(response); });
    if (covering != responses.end())
        FightManager::ViewModel()->AnswerPanelData->ChooseAnswerGroupData->SetHiddenAnswerIds(
            covering->hiddenAnswerIds);
}

// The skill that raises the base score.
void ExecuteHiddenEffects(const Responses& responses) {
    for (auto& response : responses) {
        auto name = response.rule ? RuleRow(response.rule->ruleId)->EffectHiddenRes : "";
        if (name.empty()) continue;
        auto effect = ParseEnum<EnumEffectHiddenResType>(name);
        // An unknown name is logged and leaves the optional empty. The comparison below is then
        // false, so the loop simply goes on to the next response.
        if (!effect) Log::Error("解析EffectHiddenRes字段错误,不存在的映射类型:" + name);
        if (effect == EnumEffectHiddenResType::AddScoreNodeAnim && IsShownForUser(response))
            FightManager::ViewModel()->AnswerPanelData->RoundUiData->SetTriggerDwSkill(true);
    }
}

// With joinQueue the animation is queued, as at a round's start; the other callers pass false.
// Responses without a rule have nothing to play.
void ExecuteRespListSkillAnimation(const Responses& responses, bool joinQueue) {
    for (auto& response : responses) {
        auto player = FightManager::ViewModel()->StagePanelData->GetStagePlayerDataByUserId(response.ShownUserId());
        if (response.rule) player->ElfContentUIData->SetAnimationByRule(*response.rule, joinQueue);
    }
}

// The skills that no score line will act out, each once for every effect of its success that is no attack.
Responses SkillsWithoutLines(const Responses& responses) {
    Responses skills;
    for (auto& response : responses) {
        if (response.subjectSettlementDetail || !response.rule) continue;
        // A rule whose success has two other effects and one attack puts its response in the list
        // twice, and so its animation is set twice.
        for (auto& effect : EffectRows(RuleRow(response.rule->ruleId)->EffectSuccessRes))
            if (effect->GetEElfAnimationType() != EElfAnimationType::_attack) skills.push_back(response);
    }
    return skills;
}

void FillScoreBoards(const IM_EventsData& event) {
    auto board = FightManager::ViewModel();
    // The finish data counts only when isCallback is 1; otherwise the boards get nullopt and have
    // nothing to report back.
    auto onFinished = event.onFinished.isCallback == 1 ? std::optional(event.onFinished) : std::nullopt;
    board->UpdateAnswerSettlementDetail(event.roundId, event.throwUserId, event.respList, onFinished);

    auto& sides = board->StagePanelData->StagePlayerDataDic;
    bool isOwn = event.throwUserId == board->GetMyUserId();
    Held<MiniScoreboardData> throwers = board->ScoreBoardData,
                             others = sides.ValueOr(EnumTeamCamp::RightSolo)->MiniScoreboardData;
    // The pair starts out as for the user's own throw: the main board for the thrower, the right
    // side's mini board for the other. For a rival's throw the two handles change places, while
    // the boards themselves stay put.
    if (!isOwn) std::swap(throwers, others);
    // The other board gets the same lines without the finish data, so only the thrower's board
    // carries the callback.
    others->AddSettlementDetail(event.throwUserId, event.respList, std::nullopt, true);
    // The thrower's board is set up for this round before its lines are added, and the combo is
    // read from it only after both steps.
    throwers->InitSettlementDetail(event.roundId, event.throwUserId, onFinished);
    throwers->AddSettlementDetail(event.throwUserId, event.respList, onFinished, false);
    int combo = throwers->SettlementDetail.Value()->Detail->GetComboCount();
    // The combo appears on the thrower's side: left for the user, right for the rival.
    sides.ValueOr(isOwn ? EnumTeamCamp::LeftSolo : EnumTeamCamp::RightSolo)->ComboEffectUIData->SetComboNum(combo);
}

} // namespace

void GameEventFrameCommand::ExecuteCore(const IM_EventsData& eventData) {
    auto type = eventData.Type();
    // This leaves before the room model is touched, so an unknown event cannot replace the
    // recorded kind.
    if (!type) return Log::Error(this, "Skipped an event of an unknown kind:", eventData.eventName);
    // An event with thrower 0 belongs to no single player and is recorded, as is the user's own. A
    // rival's event is still handled below but does not change the recorded kind, on which
    // ReportRound waits.
    if (eventData.throwUserId == 0 || eventData.throwUserId == RoomInfoModel::UserId())
        FightManager::RoomInfoModel()->SetCurrentServerGameEventType(*type);

    switch (*type) {
    case EnumGameEventType::RoundStart: Forget(OnRoundStartEvents(eventData)); break;
    case EnumGameEventType::AnswerStart: OnAnswerStartEvent(eventData); break;
    case EnumGameEventType::AnswerEnd: OnAnswerEndEvents(eventData); break;
    case EnumGameEventType::ScoreStart: OnScoreStartEvents(eventData); break;
    case EnumGameEventType::AnnounceAnswerStart: OnAnnounceAnswerStartEvent(eventData); break;
    default: break;
    }
    FightManager::Instance()->UpdateDebugView();
}

// The event is taken by value because the wait outlasts the caller's reference.
Task<> GameEventFrameCommand::OnRoundStartEvents(IM_EventsData event) {
    auto manager = FightManager::Instance();
    // An early start event is normal here, so a differing round id means waiting, not a resync.
    // The manager's token ends the wait if the round never comes.
    co_await Wait::Until(
        [room = manager->RoomInfoModel(), roundId = event.roundId] { return room->RoundsId() == roundId; },
        manager->CancellationToken());
    // A resync that has begun meanwhile starts the round itself.
    if (FightController::Instance()->SyncGameProcessor()->syncGameType() == EnumSyncGameType::Syncing) co_return;
    manager->ExecuteCancellationToken();
    ExecuteSkillLogicForYYY(event.respList);
    ExecuteHiddenEffects(event.respList);
    ExecuteRespListSkillAnimation(event.respList, true);
    FightController::Instance()->ExecuteSwitchState(EnumStateMachineType::FightReportRoundsProgress, {event.respList});
}

void GameEventFrameCommand::OnAnswerStartEvent(const IM_EventsData& event) {
    auto controller = FightController::Instance();
    // Answering cannot begin on the wrong round: with the room at round 3 and an event for round
    // 4, this asks for a resync and returns before the board or the state changes.
    if (int current = FightManager::RoomInfoModel()->RoundsId(); current != event.roundId) {
        Log::Error(Format("主流程IM消息丢失或者RoundId与事件Id不匹配, 触发重连 MainRoundsId={} eventRoundId={}",
                          current, event.roundId));
        return controller->SyncGameProcessor()->TryReSyncGameContinueConnect();
    }
    FightManager::ViewModel()->TopPanelData->TimeCountDownUIData->SetAnswerMaskEndTime(event.answerMaskEndTime);
    ExecuteSkillLogicForYYY(event.respList);
    ExecuteRespListSkillAnimation(event.respList, false);
    controller->ExecuteSwitchState(EnumStateMachineType::FightAnswerQuestionsProgress);
}

void GameEventFrameCommand::OnAnswerEndEvents(const IM_EventsData& event) {
    // The subject comes from the room's present round, since the responses are read only for user,
    // answer and result.
    int subjectId = FightManager::RoomInfoModel()->RoundStartData().subject.subjectId;
    for (auto& response : event.respList)
        FightManager::ViewModel()->SetAnswerFinishData(response.respUserId, subjectId, response.answerId,
                                                       response.answerResult, std::nullopt);
    ExecuteRespListSkillAnimation(event.respList, false);
}

void GameEventFrameCommand::OnScoreStartEvents(const IM_EventsData& event) {
    auto controller = FightController::Instance();
    // Checked before the boards are filled, so lines of another round never get onto them.
    if (!IsRoundsIdValidData(event.roundId)) return controller->SyncGameProcessor()->TryReSyncGameContinueConnect();
    FillScoreBoards(event);
    // Responses with a settlement detail are left to the score lines; playing them here too would
    // show them twice.
    ExecuteRespListSkillAnimation(SkillsWithoutLines(event.respList), false);
    // A further scoring event in the same round adds its lines without entering the state again.
    if (controller->FightManager()->CurrentProgress() != EnumStateMachineType::FightCommitAnswerWaitFinishProgress)
        controller->ExecuteSwitchState(EnumStateMachineType::FightCommitAnswerWaitFinishProgress);
}

void GameEventFrameCommand::OnAnnounceAnswerStartEvent(const IM_EventsData& event) {
    // Both parts are checked before anything is set, so an incomplete event changes neither totals
    // nor state.
    if (!event.lastSubject) return Log::Error("公布答案lastSubject数据异常, 请检查");
    if (!event.roundResult) return Log::Error("公布答案roundResult数据异常, 请检查");
    auto board = FightManager::ViewModel();
    board->TopPanelData->SetTotals(*event.roundResult);
    board->AnswerPanelData->ChooseAnswerGroupData->SetLastSubject(event.lastSubject);
    // In round 5 of 5 this is true, which tells the next state that no round follows.
    bool isLastRound = event.roundId == FightManager::RoomInfoModel()->MaxRoundsId();
    FightController::Instance()->ExecuteSwitchState(EnumStateMachineType::FightPublicAnswerProgress, {isLastRound});
}

} // namespace Tovrin
