/*
 * Gives the rest of the battle its shared models, its state and its cancellation tokens. The
 * models are looked up in their contexts on each call rather than stored, so callers may find them
 * empty once Dispose has removed the fight context. InitManager sets a battle up and Dispose takes
 * it down; the state machine exists only between the two.
 */
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "GameLauncher/Command/IMCommand/IMGroupCommands.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "Tovrin/Scripts/FightContext/StateMachine/FightStates.h"
#include "Tovrin/Scripts/GameContext/Config/ConfigTableModel.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Match/MatchModel.h"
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
Held<ConfigTableModel> FightManager::ConfigTable() { return Game::Model<ConfigTableModel>(); }
KestoEnv::EnvType FightManager::AppEnv() { return Launcher::Model<GameStartParamsModel>()->Environment(); }

Held<Orbel::Kit::StateMachine::IState> FightManager::CurrentState() const {
    return _stateMachine ? _stateMachine->CurrentState() : nullptr;
}

std::optional<EnumStateMachineType> FightManager::CurrentProgress() const {
    auto state = CurrentState();
    // Reverses the EnumName call in ExecuteSwitchState, so a state's name must match its enum
    // value. No state, or a name that does not parse, gives an empty result.
    return state ? ParseEnum<EnumStateMachineType>(state->Name()) : std::nullopt;
}

void FightManager::ExecuteKillFightAnim() {
    for (auto id : EnumValues<EnumViewAnimName>()) Tweens::Kill(id);
}

void FightManager::InitManager() {
    // The match model must already hold the group data of the matched room.
    RoomInfoModel()->SetRoomBaseData(Game::Model<MatchModel>()->MatchGroupData());
    _stateMachine = MakeFightStateMachine();
    // Dispose leaves both sources cancelled, and without renewal the next battle's requests would
    // start with cancelled tokens.
    _cancellationTokenSource.Renew();
    _cancellationGameOverTokenSource.Renew();
}

void FightManager::Dispose() {
    // The group id is read while the room model still exists. The game context may already be gone
    // when the program ends.
    if (auto room = RoomInfoModel(); room && Game::Context())
        Forget(Game::Command<QuitIMGroupCommand>()->Execute(room->RoomData().imGroupId));
    // Dropped before the tokens are cancelled, so code that resumes from a cancelled wait finds no
    // current state.
    _stateMachine = nullptr;
    _cancellationTokenSource.Cancel();
    ExecuteKillFightAnim();
    _cancellationGameOverTokenSource.Cancel();
    // Removed last, because the steps above may wake code that still reads the models.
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
    // Rebuilt on each update, since the ids would otherwise pile up.
    Players.clear();
    for (auto& player : PlayerMembers) Players.push_back(player.UserId());
}

void FightManager::OnDestroy() {
    // The state machine marks a battle that is set up, so one already disposed is not taken down
    // twice.
    if (_stateMachine) Dispose();
}

} // namespace Tovrin
