#pragma once
#include "engine/core/Shared.h"
#include "kits/KitsModule.h"
#include <any>
#include <vector>

namespace Orbel::Kit::StateMachine {

// Whatever a switch hands to the state that it enters.
using StateParams = std::vector<std::any>;

class IState {
public:
    virtual ~IState() = default;

    // Its key in the machine.
    virtual std::string Name() const = 0;
    virtual void Enter(const StateParams& params) = 0;
    virtual void Exit() = 0;
    virtual void Update() = 0;
};

} // namespace Orbel::Kit::StateMachine
