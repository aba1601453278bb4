#pragma once
#include "Tovrin/Scripts/FightContext/Define/SongQuizViewDefines.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"
#include "kits/statemachine/BaseState.h"
#include "kits/statemachine/StateMachine.h"

namespace Tovrin {

// With a state for each EnumStateMachineType, none of them entered. It can advance from all but the dispose state.
Held<Orbel::Kit::StateMachine::StateMachine> MakeFightStateMachine();

// A state does its work as it is entered: it opens and closes screens, or tells the board through the view model.
template <EnumStateMachineType Type> class FightBaseState : public Orbel::Kit::StateMachine::BaseState {
public:
    using StateParams = Orbel::Kit::StateMachine::StateParams;
    using BaseState::BaseState;

    std::string Name() const final { return EnumName(Type); }
    void Enter(const StateParams& param) final {
        BaseState::Enter(param);
        OnEnter(param);
    }

private:
    virtual void OnEnter(const StateParams&) {}
};

// After a moment in which the matching screen shows that both have confirmed.
class FightSelectSpriteProgress : public FightBaseState<EnumStateMachineType::FightSelectSpriteProgress> {
    using FightBaseState::FightBaseState;
    void OnEnter(const StateParams&) override;
    Task<> OpenScreens(CancellationToken token);
};

class FightShowElfBattlesProgress : public FightBaseState<EnumStateMachineType::FightShowElfBattlesProgress> {
    using FightBaseState::FightBaseState;
    void OnEnter(const StateParams&) override;
    Task<> PlayShowAnimate(CancellationToken token);
};

// The board is up, and waits for a round.
class FightStartProgress : public FightBaseState<EnumStateMachineType::FightStartProgress> {
    using FightBaseState::FightBaseState;
    void OnEnter(const StateParams&) override;
};

// Takes the event's std::vector<EventResponse>.
class FightReportRoundsProgress : public FightBaseState<EnumStateMachineType::FightReportRoundsProgress> {
    using FightBaseState::FightBaseState;
    void OnEnter(const StateParams& param) override;
};

class FightAnswerQuestionsProgress : public FightBaseState<EnumStateMachineType::FightAnswerQuestionsProgress> {
    using FightBaseState::FightBaseState;
    void OnEnter(const StateParams&) override;
};

class FightCommitAnswerWaitFinishProgress
    : public FightBaseState<EnumStateMachineType::FightCommitAnswerWaitFinishProgress> {
    using FightBaseState::FightBaseState;
    void OnEnter(const StateParams&) override;
};

// Takes a bool: whether the round is the last.
class FightPublicAnswerProgress : public FightBaseState<EnumStateMachineType::FightPublicAnswerProgress> {
    using FightBaseState::FightBaseState;
    void OnEnter(const StateParams& param) override;
};

// Clears the way for the screens of GameOverProgressCommand.
class FightGameOverProgress : public FightBaseState<EnumStateMachineType::FightGameOverProgress> {
    using FightBaseState::FightBaseState;
    void OnEnter(const StateParams&) override;
};

// Holds the battle until a resync moves it on.
using FightSyncGameProgress = FightBaseState<EnumStateMachineType::FightSyncGameProgress>;

class FightDisposeProgress : public FightBaseState<EnumStateMachineType::FightDisposeProgress> {
    using FightBaseState::FightBaseState;
    void OnEnter(const StateParams&) override;
};

} // namespace Tovrin
