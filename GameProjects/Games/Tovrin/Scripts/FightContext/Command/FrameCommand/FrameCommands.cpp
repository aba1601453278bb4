/*
 * Feeds the board from the frames of the battle runtime. A round's frame adds two child tasks that
 * wait separately for the right state: one shows players and countdown, the other fills in the
 * round and then makes it the room's current one. Time-outs and the reply to the user's own answer
 * go straight to the view model.
 */
#include "Tovrin/Scripts/FightContext/Command/FrameCommand/FrameCommands.h"
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Tovrin {

void GameRuntimeCommand::OnBuildLocalModel() {
    if (!FightManager::Instance()->IsRunning()) Log::Error("战斗框架已结束, 停止同步");
}

Task<Orbel::Kit::TBSFight::Core::RemoteSnapshot> GameRuntimeCommand::ReqRemoteSnapshotAsync(CancellationToken) {
    auto room = FightManager::RoomInfoModel();
    // A time-out of this round has taken the next number; forgetting it would put the next round out of sequence.
    int newest = std::max(room->RoundStartData().msgSeq, room->ServerMsgSeq());
    // If the round's message is number 7 and the stored number is 9, the runtime goes on from 9.
    co_return {room->SetServerMsgSeq(newest), false};
}

void RoundStartFrameCommand::OnAddChildTasks() {
    AddChildTask([this](CancellationToken token) { return ShowPlayers(token); });
    AddChildTask([this](CancellationToken token) { return ReportRound(token); });
}

Task<> RoundStartFrameCommand::ShowPlayers(CancellationToken token) {
    co_await Wait::Until(
        [] {
            auto state = FightManager::Instance()->CurrentProgress();
            return state == EnumStateMachineType::FightStartProgress ||
                   state == EnumStateMachineType::FightShowElfBattlesProgress;
        },
        token);

    auto round = FrameData().GetRawData<IM_ROUNDSTART>();
    auto board = FightManager::ViewModel();
    // Only a round that carries pkInfo renews the players; countdown, dealer and cleared answers
    // follow for every round.
    if (round.pkInfo) {
        if (round.pkInfo->players.empty()) Log::Error("检测到pkInfo字段数据异常");
        FightManager::RoomInfoModel()->SetMemberChangeData(round.pkInfo->players);
        board->TopPanelData->UpdatePkInfoData(*round.pkInfo, round.submitDuration, round.submitAnswerTimout, true);
        board->StagePanelData->UpdatePkInfoData(*round.pkInfo);
    }
    board->TopPanelData->TimeCountDownUIData->SetData(round.submitDuration, round.submitAnswerTimout,
                                                      round.pkInfo.has_value());
    board->TopPanelData->SetDealerUserId(round.dealer);
    board->StagePanelData->ClearAnswers();
}

Task<> RoundStartFrameCommand::ReportRound(CancellationToken token) {
    auto room = FightManager::RoomInfoModel();
    // Stricter than the wait in ShowPlayers: the elf battle state is not enough, and
    // GameEventFrameCommand must have recorded one of these two events.
    co_await Wait::Until(
        [room] {
            auto event = room->CurrentServerGameEventType();
            return FightManager::Instance()->CurrentProgress() == EnumStateMachineType::FightStartProgress &&
                   (event == EnumGameEventType::RoundStart || event == EnumGameEventType::AnnounceAnswerStart);
        },
        token);

    auto round = FrameData().GetRawData<IM_ROUNDSTART>();
    // Clearing has to come before SetRoundData, or it would wipe the new round.
    FightManager::ViewModel()->ClearLastRoundData();
    FightManager::ViewModel()->SetRoundData(round);
    co_await Wait::NextFrame(token);
    // The room takes the round last, a frame after the board, because the round's start event
    // waits for the room's round id and then expects a filled board.
    room->SetMainRoundStartData(round);
    FightManager::Instance()->UpdateDebugView();
}

void PlayerAnswerTimeoutFrameCommand::OnAddChildTasks() {
    AddChildTask([this](CancellationToken) {
        // This relies on the order of the enum: from the game-over state onward a time-out is
        // dropped.
        if (FightManager::Instance()->CurrentProgress() < EnumStateMachineType::FightGameOverProgress)
            FightManager::ViewModel()->UpdateAnswerTimeoutData(FrameData().GetRawData<IM_AnswerTimeoutData>());
        return CompletedTask();
    });
}

void CommitAnswerFrameCommand::ExecuteCore(int commitAnswerId, const CommitAnswerResponse& data) {
    auto board = FightManager::ViewModel();
    // The reply supplies the answer itself, where OnAnswerEndEvents can pass only nullopt.
    board->SetAnswerFinishData(board->GetMyUserId(), data.subjectId, commitAnswerId, data.answerResult, data.answer);
}

} // namespace Tovrin
