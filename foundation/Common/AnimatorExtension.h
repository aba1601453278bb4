#pragma once
#include "engine/motion/animator/Animator.h"
#include "foundation/FoundationModule.h"

// All of these take an absent animator.
namespace AOT::Common::AnimatorExtension {

// Calls back with the state's name when IsPlayFinish holds or the animator is gone: inside this call if that is so
// already. It looks every 0.04 seconds.
void AddFinishEvent(Ref<Animator> animator, std::string stateName, std::function<void(const std::string&)> finishEvent);
// Whether the first layer that is in this state has played it through once.
bool IsPlayFinish(Ref<Animator> animator, std::string_view stateName);

// The names of its clips, in order, with duplicates.
std::vector<std::string> GetAllAnimateName(Ref<Animator> animator);

// Triggers are left alone.
void SetAnimatorAllParameterToDefaultValue(Ref<Animator> animator);
void SetAnimatorParameterToDefaultValue(Ref<Animator> animator, std::string_view parameterName);

} // namespace AOT::Common::AnimatorExtension
