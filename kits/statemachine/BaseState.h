#pragma once
#include "engine/core/Enum.h"
#include "kits/statemachine/StateMachine.h"
#include <any>

namespace Orbel::Kit::StateMachine {

ENUM(Status, OnInit, OnEnter, OnUpdate, OnExit)

// Overrides of the three hooks call these, to keep the status.
class BaseState : public Shared, public IState {
public:
    explicit BaseState(std::weak_ptr<Kit::StateMachine::StateMachine> machine) : _machine(std::move(machine)) {}

    // The state's own to fill: neither the base nor the machine touches it.
    std::any StateData;

    // Null unless a state says what it stands for.
    virtual const std::type_info* StateType() const { return nullptr; }
    // The hook that ran last.
    Status StateStatus() const { return _status; }
    // Absent once its owner has dropped it: a state may outlive it in a wait.
    Held<Kit::StateMachine::StateMachine> StateMachine() const { return _machine.lock(); }

    void Enter(const StateParams&) override { _status = Status::OnEnter; }
    void Exit() override { _status = Status::OnExit; }
    void Update() override { _status = Status::OnUpdate; }

private:
    std::weak_ptr<Kit::StateMachine::StateMachine> _machine;
    Status _status = Status::OnInit;
};

} // namespace Orbel::Kit::StateMachine
