#include "GameProjects/Games/Tovrin/Scripts/FightContext/FightManager.h"
#include "GameProjects/GameLauncher/Command/IMCommand/IMGroupCommands.h"
#include "GameProjects/GameLauncher/GameLauncherContext.h"
#include "GameProjects/GameLauncher/Model/GameStartParamsModel.h"
#include "GameProjects/Games/Tovrin/Scripts/FightContext/StateMachine/FightStates.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Config/ConfigTableModel.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Match/MatchModel.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Quiz.h"
#include "engine/motion/Tweens.h"
#include "framework/mvs/Contexts.h"

namespace Tovrin {

Held<SongFightContext> FightManager::SongFightContext() { return Contexts::Get<Tovrin::SongFightContext>(); }
Held<RoomInfoModel> FightManager::RoomInfoModel() {
    return Contexts::GetModel<Tovrin::SongFightContext, Tovrin::RoomInfoModel>();
}
Held<SongQuizViewModel> FightManager::ViewModel() {
    return Contexts::GetModel<Tovrin::SongFightContext, SongQuizViewModel>();
}
Held<ConfigTableModel> FightManager::ConfigTable() { return Quiz::Model<ConfigTableModel>(); }
KestoEnv::EnvType FightManager::AppEnv() { return Launcher::Model<GameStartParamsModel>()->Environment(); }

Held<Orbel::Kit::StateMachine::IState> FightManager::CurrentState() const {
    return _stateMachine ? _stateMachine->CurrentState() : nullptr;
}

std::optional<EnumStateMachineType> FightManager::CurrentProgress() const {
    auto state = CurrentState();
    return state ? ParseEnum<EnumStateMachineType>(state->Name()) : std::nullopt;
}

void FightManager::ExecuteKillFightAnim() {
    for (auto id : EnumValues<EnumViewAnimName>()) Tweens::Kill(id);
}

void FightManager::InitManager() {
    RoomInfoModel()->SetRoomBaseData(Quiz::Model<MatchModel>()->MatchGroupData());
    _stateMachine = MakeFightStateMachine();
    _cancellationTokenSource.Renew();
    _cancellationGameOverTokenSource.Renew();
}

void FightManager::Dispose() {
    if (auto room = RoomInfoModel(); room && Quiz::Context())
        Forget(Quiz::Command<QuitIMGroupCommand>()->Execute(room->RoomData().imGroupId));
    _stateMachine = nullptr;
    _cancellationTokenSource.Cancel();
    ExecuteKillFightAnim();
    _cancellationGameOverTokenSource.Cancel();
    if (auto context = SongFightContext()) Contexts::Remove(context);
}

void FightManager::UpdateDebugView() {
    auto room = RoomInfoModel();
    if (!room) return;
    MyUserId = room->UserId();
    RoomId = room->RoomId();
    PlayId = room->PlayId();
    InitSeqNum = room->InitMsgSeq();
    OffsetSeqNumber = room->OffsetMsgSeq();
    ServerSeqNumber = room->ServerMsgSeq();
    RoundStartEventId = room->RoundStartEventId();
    PlayerMembers = room->UserInfos();
    Players.clear();
    for (auto& player : PlayerMembers) Players.push_back(player.UserId());
}

void FightManager::OnDestroy() {
    if (_stateMachine) Dispose();
}

} // namespace Tovrin
