#pragma once
#include "Tovrin/Scripts/FightContext/Model/DataView/SongQuizViewModel.h"
#include "Tovrin/Scripts/FightContext/Model/RoomInfoModel.h"
#include "Tovrin/Scripts/FightContext/SongFightContext.h"
#include "foundation/Common/MonoSingletonInScene.h"
#include "kit/net/KestoEnv.h"
#include "kits/statemachine/StateMachine.h"

namespace Tovrin {

class ConfigTableModel;

// What one battle owns: its states, its tokens and its models. FightController drives it.
class FightManager : public AOT::Common::MonoSingletonInScene<FightManager> {
public:
    // The battle's own; empty while there is none, so ask again after a wait that outlives the token.
    static Held<Tovrin::SongFightContext> SongFightContext();
    static Held<Tovrin::RoomInfoModel> RoomInfoModel();
    static Held<SongQuizViewModel> ViewModel();
    static Held<ConfigTableModel> ConfigTable();
    static KestoEnv::EnvType AppEnv();

    // From the moment a match is found until the battle is being disposed.
    bool IsRunning() const { return _stateMachine && _stateMachine->IsCanNext(); }
    // From the sprite pick until the battle is being disposed.
    bool IsGaming() const { return IsRunning() && CurrentState(); }
    // None before the sprite pick and after the battle.
    std::optional<EnumStateMachineType> CurrentProgress() const;
    bool IsGameOver() const { return CurrentProgress() == EnumStateMachineType::FightGameOverProgress; }
    Held<Orbel::Kit::StateMachine::IState> CurrentState() const;
    // Each battle has a new one.
    Held<Orbel::Kit::StateMachine::StateMachine> StateMachine() const { return _stateMachine; }

    // The fight token: cancelled and replaced when a round starts or is replayed, and at game over; cancelled for good
    // with the battle. A handler takes it once, at its start, so that it ends with its round.
    Engine::CancellationToken CancellationToken() const { return _cancellationTokenSource.Token(); }
    CancellationSource CancellationTokenSource() const { return _cancellationTokenSource; }
    // Lasts for the whole battle.
    Engine::CancellationToken GameOverCancellationToken() const { return _cancellationGameOverTokenSource.Token(); }
    // Renews the fight token.
    void ExecuteCancellationToken() { _cancellationTokenSource.Renew(); }
    // Stops every tween whose id is an EnumViewAnimName where it stands.
    void ExecuteKillFightAnim();

    // For the controller. The fight context must run; no state is entered yet.
    void InitManager();
    // Leaves the room's group, cancels both tokens and ends the fight context.
    void Dispose();

    // A developer is watching a recorded battle: the matching screen joins no queue.
    bool IsReplayTestModel = false;

    // A copy of the room's numbers for those who inspect the scene; nothing reads them back.
    void UpdateDebugView();
    int64_t MyUserId = 0;
    int RoomId = 0;
    std::string PlayId;
    int InitSeqNum = 0, OffsetSeqNumber = 0, ServerSeqNumber = 0, RoundStartEventId = 0;
    std::vector<int64_t> Players;
    std::vector<IM_RoundStartUserInfo> PlayerMembers;

protected:
    void OnDestroy() override;

private:
    Held<Orbel::Kit::StateMachine::StateMachine> _stateMachine;
    CancellationSource _cancellationTokenSource, _cancellationGameOverTokenSource;
};

} // namespace Tovrin
