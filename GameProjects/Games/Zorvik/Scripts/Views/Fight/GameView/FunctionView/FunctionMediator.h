#pragma once
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/FunctionView/FunctionView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// PENDING
class FunctionMediator : public MediatorOf<FunctionView> {
public:
    void ForceSetMicOn(bool /*isEnableClick*/) {}
    void RecoveryMicOff() {}
    void RefreshView(bool /*isPropStateChange*/) {}
    void RefreshMicrophoneState(std::optional<bool> /*isOpen*/ = {}) {}
};

} // namespace Zorvik
