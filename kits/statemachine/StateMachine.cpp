/*
 * Keeps named states in the order of their adding and switches between them. Next turns the
 * current state's place into the following name and leaves the work to ChangeState, which exits
 * the old state, makes the new one current and enters it. The current state is held apart from the
 * table, so replacing its entry does not disturb it.
 */
#include "kits/statemachine/StateMachine.h"
#include "foundation/Log.h"

namespace Orbel::Kit::StateMachine {

bool StateMachine::AddState(Held<IState> state) {
    auto name = state->Name();
    if (name.empty()) {
        Log::Error(Name(), "状态名称不可以为空，state：" + TypeName(typeid(*state)));
        return false;
    }
    _states[name] = std::move(state);
    return true;
}

bool StateMachine::Next(const StateParams& params) {
    if (!IsCanNext()) {
        Log::Error(this, "已经没有可以顺序切换的状态", Name());
        return false;
    }
    ChangeState(_states.Keys()[NextIndex()], params);
    return true;
}

bool StateMachine::ChangeState(const std::string& stateName, const StateParams& params) {
    if (_current && _current->Name() == stateName) {
        Log::Error(this, "需要切换的状态与当前状态相同，不可以切换", Name(), stateName);
        return false;
    }
    auto next = _states.ValueOr(stateName);
    if (!next) return false;
    // A hook may make the owner drop the machine.
    auto self = weak_from_this().lock();
    // An error in Exit skips the assignment, and the old state stays; one in Enter comes after it,
    // so the new state is current. Either way the answer is true.
    Guard([&] {
        if (auto leaving = _current) leaving->Exit();
        _current = next;
        next->Enter(params);
    });
    return true;
}

void StateMachine::OnUpdate() {
    // The copy keeps the state alive while its Update switches to another.
    if (auto state = _current) state->Update();
}

size_t StateMachine::NextIndex() const {
    // With A, B and C, this gives 2 while B is current and 3 at C, which is the count and so the
    // end for IsCanNext.
    for (size_t i = 0; _current && i < _states.size(); i++)
        if (_states.At(i).first == _current->Name()) return i + 1;
    return 0;
}

} // namespace Orbel::Kit::StateMachine
