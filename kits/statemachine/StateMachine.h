#pragma once
#include "engine/core/OrderedMap.h"
#include "kits/statemachine/IState.h"

namespace Orbel::Kit::StateMachine {

// Named states in the order in which they were added, one of them current.
class StateMachine : public Shared {
public:
    // For its messages.
    virtual std::string Name() const { return "StateMachine"; }
    Held<IState> CurrentState() const { return _current; }
    int StateCount() const { return int(_states.size()); }
    bool IsCanNext() const { return NextIndex() < _states.size(); }

    // A state of a known name takes the old one's place; if that one is current, it stays so until the next switch.
    // False for a state without a name.
    virtual bool AddState(Held<IState> state);
    // Switches to the state after the current one, or to the first. False when there is none.
    virtual bool Next(const StateParams& params = {});
    // False for an unknown name and for the current one. An error of Exit or Enter is logged and ends the switch.
    virtual bool ChangeState(const std::string& stateName, const StateParams& params = {});
    // The state's error reaches the caller.
    virtual void OnUpdate();

private:
    size_t NextIndex() const;

    OrderedMap<std::string, Held<IState>> _states;
    Held<IState> _current;
};

} // namespace Orbel::Kit::StateMachine
