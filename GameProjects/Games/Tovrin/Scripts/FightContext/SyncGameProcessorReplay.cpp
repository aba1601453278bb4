/*
 * Keeps back battle messages that arrive during a resynchronisation, rebuilds the fight from a
 * snapshot, and then lets through what is still due. The TryBlocked methods fill `_held` while
 * IsHolding is true. Replay picks the stage to restore; for a round it merges the snapshot with
 * `_held`, resets the board and pushes the round's events one frame apart. ReleaseHeldMessages
 * belongs after that, since it relies on the room's round number and on replayed events being
 * known as repeats.
 */
#include "GameLauncher/Service/Microphone.h"
#include "Tovrin/Scripts/FightContext/Command/FrameCommand/FrameCommands.h"
#include "Tovrin/Scripts/FightContext/Command/GameOverProgressCommand.h"
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "Tovrin/Scripts/FightContext/Network/IMCommand/BattleMessageCommands.h"
#include "Tovrin/Scripts/FightContext/Network/IMCommand/MatchMessageCommands.h"
#include "Tovrin/Scripts/FightContext/SyncGameProcessor.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/tasks/Wait.h"
#include "fightsync/Contexts/ControlCommands.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Tovrin {

namespace {

// Only a reveal tells the totals, and those of earlier rounds are not replayed.
void RestoreMissedTotals(const SyncPlayResponse& snapshot, int roundId) {
    // With `roundId` 4, the results of rounds 1 to 3 are set here; that of round 4 is left to its
    // own event, which the replay pushes.
    for (auto& event : snapshot.GetEventDataList())
        if (event.roundResult && event.roundId < roundId)
            FightManager::ViewModel()->TopPanelData->SetTotals(*event.roundResult);
}

} // namespace

// Keeps the start with the highest msgSeq: with 12 held, 11 is dropped and 15 takes its place. The
// result says that messages are being held, not that this one was stored, so a dropped one gives
// true as well.
bool SyncGameProcessor::TryBlockedSeqData(const IM_ROUNDSTART& message) {
    if (IsHolding() && (!_held.roundStart || message.msgSeq > _held.roundStart->msgSeq)) _held.roundStart = message;
    return IsHolding();
}

// Events are filed by id, so one that comes twice is held once, in its later copy. The message's
// room and play ids are not kept; ReleaseHeldMessages fills them in again.
bool SyncGameProcessor::TryBlockedEventData(const IM_GameEventsData& message) {
    if (!IsHolding()) return false;
    for (auto& event : message.events) _held.events[event.eventId] = event;
    return true;
}

// A later timeout replaces the held one. Whether it still fits the round is checked on release.
bool SyncGameProcessor::TryBlockedAnswerTimeoutDataSeqData(const IM_AnswerTimeoutData& message) {
    if (IsHolding()) _held.answerTimeout = message;
    return IsHolding();
}

// A held game over makes ReleaseHeldMessages drop everything else that was held.
bool SyncGameProcessor::TryBlockedGameOver(const IM_GAMEOVER& message) {
    if (IsHolding()) _held.gameOver = message;
    return IsHolding();
}

// The stamps let RestoreOwnAnswer tell whether the response belongs to the replayed round, and how
// much of the countdown had been used.
void SyncGameProcessor::SetPlayerCommitAnswerResponse(int roundId, int commitAnswerId, int duration,
                                                      CommitAnswerResponse response) {
    response.LocalRoundId = roundId;
    response.LocalCommitId = commitAnswerId;
    response.LocalCommitTime = duration;
    _playerCommitAnswerResponse = std::move(response);
}

// Only a round takes several frames and is awaited. The snapshot is taken by value because it must
// outlive those suspensions.
Task<> SyncGameProcessor::Replay(SyncPlayResponse snapshot, CancellationToken token) {
    switch (snapshot.GetLatestImDataType()) {
    case EnumSyncPlayDataType::SelectSprite: ExecuteSelectSpriteSync(snapshot.GetSelectSpriteData()); break;
    case EnumSyncPlayDataType::RoundsStart:
        co_await ExecuteRoundStartSync(MergeRoundStartSyncData(snapshot), snapshot, token);
        break;
    case EnumSyncPlayDataType::GameOver: GameOverProgressCommand::Start(snapshot.GetGameOverData()); break;
    case EnumSyncPlayDataType::Unknown: Log::Error("同步时返回未知流程类型,取消同步"); break;
    }
}

void SyncGameProcessor::ExecuteSelectSpriteSync(const IM_SELECTSPRITE& message) {
    constexpr auto Pick = EnumStateMachineType::FightSelectSpriteProgress;
    bool isPickDue = _lastFightType == Pick && FightManager::Instance()->CurrentProgress() != Pick;
    // With the first round at hand the pick is over, and its screen must not come up again over the intro.
    if (isPickDue && !_held.roundStart) SelectSpriteCommand::Apply(message);
}

// The snapshot's round start stands unless a held one is strictly newer; events of other rounds
// are then removed. If the snapshot has round 3 with msgSeq 40, and a start of round 4 with msgSeq
// 45 is held, the result is round 4 with only its own events.
SyncGameProcessor::Round SyncGameProcessor::MergeRoundStartSyncData(const SyncPlayResponse& snapshot) const {
    Round round{snapshot.GetRoundStartData(), _held.events};
    if (_held.roundStart && _held.roundStart->msgSeq > round.start.msgSeq) round.start = *_held.roundStart;
    // Runs after the held events are in, so for an id found in both the snapshot's copy wins.
    for (auto& event : snapshot.GetEventDataList()) round.events[event.eventId] = event;
    std::erase_if(round.events, [&](auto& entry) { return entry.second.roundId != round.start.roundId; });
    return round;
}

Task<> SyncGameProcessor::ExecuteRoundStartSync(Round round, SyncPlayResponse snapshot, CancellationToken token) {
    using enum EnumStateMachineType;
    auto controller = FightController::Instance();
    IsSnapshotRecovery = true;
    RestoreRound(round.start, snapshot.pkInfo);
    RestoreMissedTotals(snapshot, round.start.roundId);
    if (_lastFightType == FightSelectSpriteProgress || _lastFightType == FightShowElfBattlesProgress) {
        // The intro may have ended before the snapshot came.
        if (FightManager::Instance()->CurrentProgress() != FightStartProgress)
            controller->ExecuteSwitchState(FightStartProgress);
        controller->CloseSelectSpriteCommand();
        co_await Wait::NextFrame(token);
    }
    // A round without events is complete once restored, and begin() below needs an entry.
    if (round.events.empty()) co_return;

    // Looked up in the whole list, so that the flag already stands when the first event is pushed.
    IsAnnounceAnswerStart = std::ranges::any_of(
        round.events, [](auto& entry) { return entry.second.Type() == EnumGameEventType::AnnounceAnswerStart; });
    // Ids that have already run would be dropped as repeats, so the count goes back to the round's
    // first event.
    controller->RewindGameEvents(round.events.begin()->first);
    for (auto& [eventId, event] : round.events) {
        if (event.Type() == EnumGameEventType::ScoreStart && event.throwUserId == RoomInfoModel::UserId())
            RestoreOwnAnswer(round.start, snapshot.answerInfo);
        co_await Wait::NextFrame(token);
        controller->PushGameEventCommand({FightManager::RoomInfoModel()->RoomId(), round.start.playId, {event}});
        token.ThrowIfCancelled();
    }
    // A round starts a frame after its event, and must still find the replay on, or its whole opening plays again.
    co_await Wait::NextFrame(token);
}

// Work of the old round is stopped and cancelled before the panels are filled, or it could still
// write to them.
void SyncGameProcessor::RestoreRound(const IM_ROUNDSTART& round, const std::optional<IM_PkInfo>& pkInfo) {
    auto manager = FightManager::Instance();
    auto board = manager->ViewModel();
    board->ClearLastRoundData();
    manager->RoomInfoModel()->SetMainRoundStartData(round);
    manager->SongFightContext()->GetCommand<Orbel::Kit::TBSFight::Contexts::StopFrameProsstorCommand>()->Execute();
    manager->ExecuteCancellationToken();
    manager->ExecuteKillFightAnim();
    // The first round's own list is older than the member changes that the board has had.
    if (auto& players = pkInfo || board->TopPanelData->IsReady.Value() ? pkInfo : round.pkInfo) {
        // Reached with the snapshot's list, or with the round's own if the snapshot has none and
        // the panel is not ready. A ready panel without a snapshot list keeps the members it has.
        manager->RoomInfoModel()->SetMemberChangeData(players->players);
        // Only the snapshot's list may set the microphone, as the round's own can be out of date.
        // A voiceStatus of 1 means on, any other value off.
        if (auto own = manager->RoomInfoModel()->FindSelfUserInfo(); own && pkInfo)
            Game::Service<Microphone>()->OnServerSays(own->member.voiceStatus == 1);
        manager->UpdateDebugView();
        board->TopPanelData->UpdatePkInfoData(*players, round.submitDuration, round.submitAnswerTimout, true);
        board->StagePanelData->UpdatePkInfoData(*players);
    }
    board->TopPanelData->TimeCountDownUIData->StopCountdown();
    // Starts from the full duration; RestoreOwnAnswer may shorten it during the replay.
    board->TopPanelData->TimeCountDownUIData->SetData(round.submitDuration, round.submitAnswerTimout, true);
    board->TopPanelData->SetDealerUserId(round.dealer);
    board->StagePanelData->ClearAnswers();
    board->SetRoundData(round);
}

// The server's answer comes first, if it is for this subject; else the local response is used, if
// it is from this round. With a submitDuration of 30 and a commit at 12, the countdown is set to
// 18. If neither fits, it stays as RestoreRound left it.
void SyncGameProcessor::RestoreOwnAnswer(const IM_ROUNDSTART& round, const std::optional<IM_AnswerInfo>& answerInfo) {
    auto board = FightManager::ViewModel();
    auto countdown = board->TopPanelData->TimeCountDownUIData;
    auto& answer = _playerCommitAnswerResponse;
    if (answerInfo && answerInfo->subjectId == round.subject.subjectId) {
        board->SetOwnTimeout(answerInfo->subjectId, answerInfo->answer);
        countdown->SetData(0, round.submitAnswerTimout, true);
    } else if (answer && answer->LocalRoundId == round.roundId) {
        FightManager::SongFightContext()->GetCommand<CommitAnswerFrameCommand>()->Execute(answer->LocalCommitId,
                                                                                          *answer);
        countdown->SetData(round.submitDuration - answer->LocalCommitTime, round.submitAnswerTimout, true);
    }
}

// `_held` is emptied before anything is passed on, so nothing is released twice.
void SyncGameProcessor::ReleaseHeldMessages() {
    auto held = std::exchange(_held, {});
    if (held.gameOver) return GameOverProgressCommand::Start(*held.gameOver);

    auto controller = FightController::Instance();
    auto room = FightManager::RoomInfoModel();
    auto playId = held.roundStart ? held.roundStart->playId : room->PlayId();
    // Events that the replay has run are dropped as repeats. Those of a round must come before the next one's start.
    auto releaseEvents = [&](auto isDue) {
        IM_GameEventsData message{room->RoomId(), playId, {}};
        // With the room in round 3, the first call passes the events of round 3; those of rounds 1
        // and 2 are passed by neither call.
        for (auto& [eventId, event] : held.events)
            if (isDue(event.roundId, room->RoundsId())) message.events.push_back(event);
        controller->PushGameEventCommand(message);
    };
    if (held.answerTimeout && held.answerTimeout->roundId == room->RoundsId())
        controller->PushRemoteCommand(held.answerTimeout->msgSeq, FightBehavior::PlayerAnswerTimeout,
                                      *held.answerTimeout);
    releaseEvents(std::equal_to());
    // A start that the replay has already used is not above the room's round, and so is not
    // applied again.
    if (held.roundStart && held.roundStart->roundId > room->RoundsId()) RoundStartCommand::Apply(*held.roundStart);
    releaseEvents(std::greater());
}

} // namespace Tovrin
