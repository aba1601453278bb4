/*
 * Handles the room's messages during a battle. Rounds, time-outs and events are first offered to
 * the resync, which may hold them back, and otherwise go to FightController as commands. The
 * game's end is offered in the same way but starts its own progress command. Member changes,
 * emotes and chat skip the resync and go straight to the models and the panel's corners.
 */
#include "Tovrin/Scripts/FightContext/Network/IMCommand/BattleMessageCommands.h"
#include "Tovrin/Scripts/FightContext/Command/GameOverProgressCommand.h"
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "Tovrin/Scripts/GameContext/Match/MatchModel.h"
#include "Tovrin/Scripts/Views/MatchView/MatchMediator.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Tovrin {

namespace {

bool IsBattleRunningElseLog() {
    if (FightManager::Instance()->IsRunning()) return true;
    Log::Error("战斗中接受到上一局战斗的IM消息,忽略并尝试退出IM");
    return false;
}

Held<SyncGameProcessor> Resync() { return FightController::Instance()->SyncGameProcessor(); }

// Empty before the view model exists and for a user without a corner, so callers just drop the
// message.
Held<PlayerInfoUIData> CornerOf(int64_t userId) {
    auto board = FightManager::ViewModel();
    return board ? board->TopPanelData->GetPlayerInfoUiDataByUserId(userId) : nullptr;
}

} // namespace

void RoundStartCommand::OnMessage(const IM_ROUNDSTART& round, const TIMServerMessage& envelope) {
    if (!IsCurrentRoom(envelope.roomId) || !IsBattleRunningElseLog()) return;
    // Matching is over, even if the pick's message was lost.
    Game::Model<MatchModel>()->SetIsMatchProcess(false);
    Apply(round);
}

void RoundStartCommand::Apply(const IM_ROUNDSTART& round) {
    auto controller = FightController::Instance();
    auto room = FightManager::RoomInfoModel();
    // It is a repeat, or a resync has brought it already.
    if (round.msgSeq <= room->ServerMsgSeq() || controller->FightManager()->IsGameOver()) return;
    // Set before the round can be held back or pushed, because frames are counted from this
    // number.
    if (round.roundId == 1) room->SetInitOffsetMsgSeq(round.msgSeq);
    // A held round has set the offset but has changed neither the members nor the state. That
    // happens when Apply is called for it again.
    if (Resync()->TryBlockedSeqData(round)) return;

    // Needs both the player list and round 1. A list that comes with a later round does not
    // replace the members here.
    bool hasIntro = round.pkInfo && round.roundId == 1;
    if (hasIntro) room->SetMemberChangeData(round.pkInfo->players);
    controller->ExecuteSwitchState(hasIntro ? EnumStateMachineType::FightShowElfBattlesProgress
                                            : EnumStateMachineType::FightStartProgress);
    // Pushed after the switch of state has been asked for, so the round's command follows its
    // progress.
    controller->PushRemoteCommand(round.msgSeq, FightBehavior::RoundStart, round);
}

void PlayerAnswerTimeoutCommand::OnMessage(const IM_AnswerTimeoutData& timeout, const TIMServerMessage& envelope) {
    if (!IsCurrentRoom(envelope.roomId)) return;
    if (!FightManager::Instance()->IsGaming()) return Log::Error("不在游戏中,忽略该条答题超时的消息");
    // An equal number counts as a repeat: at 12, message 12 is dropped and 13 goes on.
    if (timeout.msgSeq <= FightManager::RoomInfoModel()->ServerMsgSeq()) return;
    if (!Resync()->TryBlockedAnswerTimeoutDataSeqData(timeout))
        FightController::Instance()->PushRemoteCommand(timeout.msgSeq, FightBehavior::PlayerAnswerTimeout, timeout);
}

void GameEventsCommand::OnMessage(const IM_GameEventsData& events, const TIMServerMessage&) {
    // The room id is taken from the events themselves, not from the envelope.
    if (!IsCurrentRoom(events.roomId) || !IsBattleRunningElseLog()) return;
    if (!Resync()->TryBlockedEventData(events)) FightController::Instance()->PushGameEventCommand(events);
}

void GameOverCommand::OnMessage(const IM_GAMEOVER& over, const TIMServerMessage& envelope) {
    if (!IsCurrentRoom(envelope.roomId)) return;
    auto room = FightManager::RoomInfoModel();
    // With the match view open and no round begun there is no battle to end, so the match is given
    // up. The room is tested for null first, as it may not exist yet.
    if (auto matching = ViewHelper::GetMediator<MatchMediator>(); matching && (!room || room->PlayId().empty())) {
        Log::Warning("匹配界面收到GameOver消息.");
        return matching->GiveUp();
    }
    if (!FightManager::Instance()->IsRunning()) return;
    // The end of another play skips the resync and starts at once. That of the play on the board
    // starts only if the resync does not hold it.
    if (room->IsOtherPlay(over.playId) || !Resync()->TryBlockedGameOver(over)) GameOverProgressCommand::Start(over);
}

void MemberChangeCommand::OnMessage(const IM_MEMBERCHANGE& change, const TIMServerMessage& envelope) {
    if (!IsCurrentRoom(envelope.roomId) || !IsBattleRunningElseLog()) return;
    // The room model is updated before the debug view and the view model, so a refresh that reads
    // it finds the new members.
    for (auto& player : change.players) FightManager::RoomInfoModel()->SetMemberChangeData(player.member);
    FightManager::Instance()->UpdateDebugView();
    FightManager::ViewModel()->SetMemberChangeData(change.players);
}

// Compares no room: a sender without a corner is ignored.
void EmoteCommand::OnMessage(const IM_EMOTE& emote, const TIMServerMessage&) {
    if (auto corner = CornerOf(emote.userId)) corner->SetEmote(emote);
}

void MemberChatCommand::OnMessage(const IMSendContentChat& chat, const TIMServerMessage&) {
    if (auto corner = CornerOf(chat.userId); corner && !corner->IsSelf()) corner->SetShortcut(chat.message);
}

} // namespace Tovrin
