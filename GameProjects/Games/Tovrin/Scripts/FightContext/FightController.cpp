/*
 * Runs a battle from its start to its release and feeds it what the room sends. PushRemoteCommand
 * turns messages into frames, while PushGameEventCommand passes events through the ordered
 * processor to GameEventFrameCommand. A break in either sequence ends in the same call on the sync
 * processor, which asks for a resync. InitController must run before the processors are used.
 * ReleaseBattle empties them again, so the ordered processor's pointer also tells whether a battle
 * is still held.
 */
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "GameLauncher/Command/TRTCCommand/Audio/AudioByIdCommands.h"
#include "GameLauncher/Service/Microphone.h"
#include "Tovrin/Scripts/FightContext/Command/FightCommands.h"
#include "Tovrin/Scripts/FightContext/Command/FrameCommand/GameEventFrameCommand.h"
#include "Tovrin/Scripts/FightContext/Command/Request/FightRequestCommands.h"
#include "Tovrin/Scripts/GameContext/Command/ExitCommands.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "engine/core/Format.h"
#include "engine/tasks/Wait.h"
#include "engine/ui/input/Input.h"
#include "fightsync/Contexts/ControlCommands.h"
#include "fightsync/Contexts/PushCommands.h"
#include "fightsync/Contexts/RemoteModel.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Tovrin {

namespace Runtime = Orbel::Kit::TBSFight::Contexts;

void FightController::InitController() {
    constexpr double GapTimeoutSeconds = 1;
    // A second start stops here, before the members below are replaced under a battle that still
    // uses them.
    if (FightManager()->IsRunning()) return Log::ErrorWithLastInfo("战斗框架已在运行中,请勿重复初始化");

    // Otherwise DoesServerLetGo could join an unfinished request that belongs to an earlier
    // battle.
    _quitRequest = {};
    _orderedMessageProcessor = std::make_shared<OrderedMessageProcessor>();
    // Both callbacks hold a bare `this`, so they must not run once the controller is gone;
    // ReleaseBattle and OnDestroy both reset the processor.
    _orderedMessageProcessor->Init(
        1, [this](auto& event) { HandleEventOrderedMessage(event); }, [this] { HandleErrorOccurredMessage(); },
        GapTimeoutSeconds);
    Forget(Game::Command<StartFightCommand>()->Execute());
    // Fills in the room data and renews the cancellation sources from which this battle's requests
    // take their tokens.
    FightManager()->InitManager();
    FightManager::SongFightContext()->GetCommand<Runtime::StartFrameProsstorCommand>()->Execute();
    _syncGameProcessor = std::make_shared<Tovrin::SyncGameProcessor>();
    _syncGameProcessor->Init();
    _trtcControl = std::make_shared<Tovrin::TrtcControl>();
    Forget(_trtcControl->EnterRoom());
}

Task<bool> FightController::DisposeController(EnumQuitGameReasonType reasonType, bool isAwaitAsync) {
    Input::SetMultiTouchEnabled(false);
    FightManager()->IsReplayTestModel = false;
    // Compared with the member after the wait to tell whether this battle is still the held one.
    // Keeping the copy also keeps the object alive, so the processor of a new battle cannot turn
    // up at the same address.
    auto events = _orderedMessageProcessor;
    if (!events) {
        Log::ErrorWithLastInfo("战斗已被释放,请勿重复释放");
        // A battle that is already gone counts as left, so a late second caller may go on too.
        co_return true;
    }

    Game::Command<ClearTRTCPreloadAudiosCommand>()->Execute();
    Subscription unheard;
    // Giving up a running battle waits for the answer. Other exits only send LeaveRoom and go on,
    // as does `exitGame` after the game over, and `cancel` tells the server nothing.
    if (isAwaitAsync && reasonType == EnumQuitGameReasonType::exitGame && !FightManager()->IsGameOver()) {
        // Assigned to a variable outside this block, so the subscription lasts until the coroutine
        // returns, not just until the answer.
        unheard = Game::Service<Microphone>()->KeepOff();
        bool mayLeave = co_await DoesServerLetGo();
        // Somebody else may have released it during the wait, and the program's end destroys it.
        if (events != _orderedMessageProcessor || !FightManager()) co_return true;
        if (!mayLeave) {
            Log::Error("退出战斗请求异常中断,将停留在游戏中,不返回首页");
            co_return false;
        }
    } else if (reasonType != EnumQuitGameReasonType::cancel) {
        LeaveRoom(FightManager::RoomInfoModel()->RoomId(), reasonType);
    }
    ReleaseBattle();
    co_return true;
}

// Waits for whichever comes first, the server's answer or the end of the battle. An end without an
// answer counts as permission to leave.
Task<bool> FightController::DoesServerLetGo() {
    // A finished request is never reused, so an earlier refusal does not answer a new attempt.
    if (!_quitRequest || _quitRequest.Finished())
        _quitRequest = RequestQuitGameCommand(EnumQuitGameReasonType::exitGame);
    // A local copy, because InitController may empty the member while this call is waiting.
    auto quit = _quitRequest;
    // The battle may be over before the answer is here, and then needs none. The request ends with it.
    co_await Wait::Until(
        [quit] {
            auto battle = FightManager();
            return quit.Finished() || !battle || !battle->IsRunning() || battle->IsGameOver();
        },
        Token());
    if (!quit.Finished()) {
        if (auto room = FightManager::RoomInfoModel()) LeaveRoom(room->RoomId(), EnumQuitGameReasonType::exitGame);
        co_return true;
    }
    // The request has finished by now, so this only takes out its result.
    auto answer = co_await quit;
    co_return answer.IsSuccess();
}

// Needs a held battle, for the three members are used without a check. DisposeController ensures
// this by testing the ordered processor first.
void FightController::ReleaseBattle() {
    // First, for those who wait to leave resume inside this call, and tell by it that they have been overtaken.
    std::exchange(_orderedMessageProcessor, nullptr)->Reset();
    _trtcControl->ExitRoom();
    _trtcControl->Dispose();
    _syncGameProcessor->Dispose();
    // The home shows its guide to whoever has never duelled, and its next reply may fail.
    if (FightManager()->IsGaming()) Game::Model<UserGameModel>()->CountDuel();
    // Must come before FightManager::Dispose, which drops the state machine that this switch runs
    // on.
    ExecuteSwitchState(EnumStateMachineType::FightDisposeProgress);
    FightManager()->Dispose();
    // Last, for the screens may use them as they close.
    _trtcControl = nullptr;
    _syncGameProcessor = nullptr;
}

// Covers a controller destroyed in the middle of a battle. After ReleaseBattle the members are
// already empty and nothing happens here. No state is switched and the server is not told.
void FightController::OnDestroy() {
    if (auto sync = std::exchange(_syncGameProcessor, nullptr)) sync->Dispose();
    if (auto events = std::exchange(_orderedMessageProcessor, nullptr)) events->Reset();
    _trtcControl = nullptr;
}

bool FightController::ExecuteSwitchState(EnumStateMachineType state,
                                         const Orbel::Kit::StateMachine::StateParams& param) {
    AddNoteRecord("ExecuteSwitchState->" + EnumName(state));
    auto manager = FightManager();
    if (!manager->IsRunning()) return false;
    // Once the game is over only the dispose state gets through, so a late event cannot bring a
    // round back onto the screen.
    if (manager->IsGameOver() && state != EnumStateMachineType::FightDisposeProgress) return false;
    // Skipped for the dispose state, because ReleaseBattle has already disposed the sync processor
    // by then.
    if (state != EnumStateMachineType::FightDisposeProgress) _syncGameProcessor->OnProgress();
    return manager->StateMachine()->ChangeState(EnumName(state), param);
}

void FightController::PushRemoteCommand(int messageMsgSeq, FightBehavior fightBehaviorType, Runtime::RawData message) {
    if (!FightManager()->IsRunning()) return;
    // The room model takes the server's message number and gives back the frame number under which
    // the runtime queues the message.
    int frameNumber = FightManager::RoomInfoModel()->SetServerMsgSeq(messageMsgSeq);
    FightManager()->UpdateDebugView();
    auto push = FightManager::SongFightContext()->GetCommand<Runtime::PushRemoteCommand>();
    if (push->Execute(frameNumber, int(fightBehaviorType), std::move(message), false) !=
        Runtime::PushResult::OutOfSequence)
        return;
    Log::ErrorWithLastInfo("帧序列/数据异常, 重新请求快照数据");
    _syncGameProcessor->TryReSyncGameContinueConnect();
}

void FightController::PushGameEventCommand(const IM_GameEventsData& message) {
    if (!FightManager()->IsRunning() || FightManager()->IsGameOver()) return;
    auto room = FightManager::RoomInfoModel();
    if (message.roomId != room->RoomId())
        Log::Error(Format("events roomId not Current room ID:{}!={}", message.roomId, room->RoomId()));
    if (room->IsOtherPlay(message.playId))
        Log::Error(Format("events roomId not Current playId:{}!={}", message.playId, room->PlayId()));

    // Held locally, so the processor outlives the loop below even if handling an event releases
    // the battle.
    auto events = _orderedMessageProcessor;
    auto roundStart = std::ranges::find(message.events, EnumGameEventType::RoundStart, &IM_EventsData::Type);
    // A new round does not wait for what is missing of the last one; a repeated start must not begin its round again.
    if (roundStart != message.events.end() && roundStart->eventId >= events->ExpectedSeqNum()) {
        // With 5 expected and a round start of 8, the expected id jumps to 8 and 5 to 7 are given
        // up. A start of exactly 5 is recorded without a jump, and one of 3 never gets here.
        if (roundStart->eventId > events->ExpectedSeqNum()) events->SetExpectedSeqNum(roundStart->eventId);
        room->SetCurrentRoundStartEventId(roundStart->eventId);
    }
    for (auto& event : message.events) events->PushMessage(event.eventId, event);
}

void FightController::RewindGameEvents(int eventId) { _orderedMessageProcessor->SetExpectedSeqNum(eventId); }

void FightController::HandleEventOrderedMessage(const IM_EventsData& event) {
    // An event that fails counts as handled: a resync would only bring it again.
    Guard([&] { FightManager::SongFightContext()->GetCommand<GameEventFrameCommand>()->Execute(event); });
}

void FightController::HandleErrorOccurredMessage() {
    Log::Error("IM事件消息序列已丢失超时, 执行断线重连");
    _syncGameProcessor->TryReSyncGameContinueConnect();
}

Task<CommonResult<>> FightController::RequestQuitGameCommand(EnumQuitGameReasonType reasonType) {
    AddNoteRecord("QuitGameCommand");
    // This token is separate from the battle's general one, so a game over can end the request
    // while the battle is still held. FightManager::Dispose cancels both.
    auto token = FightManager()->GameOverCancellationToken();
    auto quit =
        co_await Quiet(FightManager::SongFightContext()->GetCommand<QuitGameCommand>(token)->Execute(reasonType));
    // It is cancelled when the battle has been released, and then nobody waits for the answer.
    if (!quit.Cancelled && !quit.Value.IsSuccess())
        Log::ErrorWithLastInfo(Format("RequestQuitGameCommand 退出游戏 异常返回或取消, Code:{} Error:{}",
                                      quit.Value.ErrorCode(), quit.Value.Error()));
    co_return quit.Value;
}

Task<CommonResult<SyncPlayResponse>> FightController::RequestSyncGameCommand() {
    AddNoteRecord("SyncPlayStateCommand");
    auto token = FightManager()->CancellationToken();
    auto sync = co_await Quiet(FightManager::SongFightContext()->GetCommand<SyncPlayStateCommand>(token)->Execute());
    // A failure is logged only while the battle's token is live; one caused by the release is
    // expected.
    if (!sync.Value.IsSuccess() && !token.IsCancelled()) Log::Error("SyncPlayStateCommand 异常返回或被取消");
    co_return sync.Value;
}

void FightController::AddNoteRecord(std::string note) {
    constexpr size_t MaxNotes = 10;
    NoteRecords.push_back(std::move(note));
    // The eleventh note makes the size 11, and the oldest one, at the front, is dropped.
    if (NoteRecords.size() > MaxNotes) NoteRecords.erase(NoteRecords.begin());
}

} // namespace Tovrin
