/*
 * Polls animators for the end of a state and puts their parameters back to their defaults.
 * AddFinishEvent packs its arguments into a shared wait, asks IsPlayFinish at once and, if the
 * answer is no, leaves a timer that asks again until the wait ends itself. The two reset functions
 * walk the animator's parameters and share SetToDefault.
 */
#include "foundation/Common/AnimatorExtension.h"
#include "foundation/Common/TimerManager.h"

namespace AOT::Common::AnimatorExtension {
namespace {

constexpr double PollSeconds = 0.04;

// Each wait is its own timer's owner, so that no two get in each other's way.
struct FinishWait : Shared {
    Ref<Animator> animator;
    std::string stateName;
    std::function<void(const std::string&)> finishEvent;

    bool IsOver() const { return !animator || IsPlayFinish(animator, stateName); }
    // The timer goes before the callback runs, so a callback that throws is not called again at
    // the next poll.
    void Finish() const {
        TimerManager::UnRegister(this);
        if (finishEvent) finishEvent(stateName);
    }
};

// One numeric default serves each type: 2 sets the integer 2, and for a bool anything but 0 is
// true.
void SetToDefault(Animator& animator, const AnimatorParameter& parameter) {
    switch (parameter.type) {
    case AnimatorParameterType::Float: return animator.SetFloat(parameter.name, float(parameter.defaultValue));
    case AnimatorParameterType::Int: return animator.SetInteger(parameter.name, int(parameter.defaultValue));
    case AnimatorParameterType::Bool: return animator.SetBool(parameter.name, parameter.defaultValue != 0);
    case AnimatorParameterType::Trigger: return;
    }
}

} // namespace

void AddFinishEvent(Ref<Animator> animator, std::string stateName,
                    std::function<void(const std::string&)> finishEvent) {
    auto wait = std::make_shared<FinishWait>();
    wait->animator = animator;
    wait->stateName = std::move(stateName);
    wait->finishEvent = std::move(finishEvent);
    if (wait->IsOver()) return wait->Finish();
    // The timer's owner is a bare pointer, so this lambda's copy of the shared pointer is what
    // keeps the wait alive after the function returns.
    auto check = [wait] {
        if (wait->IsOver()) wait->Finish();
    };
    TimerManager::Register(wait.get(), PollSeconds, check, false);
}

// The first layer in the state decides, whatever later layers do. With no layer in the state the
// answer is false, so a wait for a state that never comes lasts as long as the animator.
bool IsPlayFinish(Ref<Animator> animator, std::string_view stateName) {
    for (int layer = 0; animator && layer < animator->LayerCount(); layer++)
        if (auto state = animator->CurrentState(layer); state.IsName(stateName)) return state.normalizedTime >= 1;
    return false;
}

std::vector<std::string> GetAllAnimateName(Ref<Animator> animator) {
    return animator ? animator->ClipNames() : std::vector<std::string>();
}

void SetAnimatorAllParameterToDefaultValue(Ref<Animator> animator) {
    if (!animator) return;
    for (auto& parameter : animator->Parameters()) SetToDefault(*animator, parameter);
}

void SetAnimatorParameterToDefaultValue(Ref<Animator> animator, std::string_view parameterName) {
    if (!animator) return;
    for (auto& parameter : animator->Parameters())
        if (parameter.name == parameterName) SetToDefault(*animator, parameter);
}

} // namespace AOT::Common::AnimatorExtension
