/*
 * Plays the mouth and tooth animations by the names the host uses. playAnimator and
 * setAnimatorToLastFrame both end in Play, which sorts the name, reports the start and builds the
 * callback that reports the end; after a shut, that callback also starts the timer that reopens
 * the mouth. While the mouth moves, doubles replace the upper teeth until ShowUpperTeeth swaps
 * them back. clearAnimators leaves in _remembered what that swap restores.
 */
#include "VoskarApp/Scripts/VoskarClick.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "foundation/Common/AnimatorExtension.h"
#include "foundation/Common/TimerManager.h"

namespace Voskar {
namespace {

using EAnimateType = VoskarClick::EAnimateType;

constexpr auto ShutAnimation = "voskar_shut", OpenAnimation = "voskar_open";
constexpr double ReopenSeconds = 2;

std::string FlagText(bool flag) { return flag ? "True" : "False"; }

// Whatever is not one of the two mouth names counts as a tooth, so a wrong name such as "tail" is
// refused only when its number is parsed.
EAnimateType GetAnimateTypeByName(std::string_view name) {
    return name == OpenAnimation   ? EAnimateType::Open
           : name == ShutAnimation ? EAnimateType::Shut
                                   : EAnimateType::Teeth;
}

// The state and the parameter of a tooth: "lower_teeth_003" for "lower_teeth.3".
std::string GetTeethAnimateName(std::string_view teethName) {
    // Without a dot rfind gives npos, and npos + 1 wraps to 0, so the whole name is parsed as the
    // number.
    auto number = ParseInt(teethName.substr(teethName.rfind('.') + 1));
    if (!number) throw Error(Format("'{}' does not end in the number of a tooth", teethName));
    return Format(teethName.starts_with("upper") ? "upper_teeth_{:03}" : "lower_teeth_{:03}", *number);
}

} // namespace

void VoskarClick::playAnimator(std::string animatorName, bool keepLastFrame, std::string callbackId) {
    Play(animatorName, keepLastFrame, callbackId, false);
}

void VoskarClick::setAnimatorToLastFrame(std::string animatorName, std::string callbackId) {
    Play(animatorName, true, callbackId, true);
}

void VoskarClick::Play(const std::string& animatorName, bool keepLastFrame, const std::string& callbackId,
                       bool isFinish) {
    if (animatorName.empty()) return;
    auto type = GetAnimateTypeByName(animatorName);
    // Worked out before anything is reported: a name without a number throws here, and the host
    // would otherwise hear of a start that never ends.
    std::string toothState;
    if (type == EAnimateType::Teeth)
        toothState = GetTeethAnimateName(animatorName);
    else
        ReportLog(Format("playAnimator() animatorName:{0} keepLastFrame:{1} callbackId:{2} isFinish:{3}", animatorName,
                         FlagText(keepLastFrame), callbackId, FlagText(isFinish)));

    // Stays empty without a callback id; then nothing waits for the end, and a shut mouth stays
    // shut.
    Finished finished;
    if (!callbackId.empty()) {
        Bridge().onAnimatorStarted(animatorName, callbackId);
        finished = [=, this] {
            Bridge().onAnimatorFinished(animatorName, keepLastFrame, callbackId);
            // The report runs host code, which may close the viewer, so the check has to come
            // after it.
            if (type == EAnimateType::Shut && !IsDestroyed()) DelayPlayOpenMouthAnimate();
        };
    }
    if (IsDestroyed()) return;

    switch (type) {
    case EAnimateType::Teeth: return PlayTeethAnimate(toothState, isFinish, finished);
    case EAnimateType::Shut: return PlayShutMouthAnimate(isFinish, finished);
    case EAnimateType::Open: return PlayOpenMouthAnimate(isFinish, finished);
    }
}

void VoskarClick::removeAnimator(std::string animateName) {
    if (animateName.empty()) return;
    bool isTooth = GetAnimateTypeByName(animateName) == EAnimateType::Teeth;
    AnimatorExtension::SetAnimatorParameterToDefaultValue(animator, isTooth ? GetTeethAnimateName(animateName)
                                                                            : EAnimatorParameter::shut_state);
}

void VoskarClick::clearAnimators(bool isReset, std::string nextAnim) {
    if (!isReset) return;
    // Read before Init, which sets all animator parameters back to their defaults.
    int shutState = animator->GetInteger(EAnimatorParameter::shut_state);
    // Teeth are remembered only at rest. From another state the list stays empty, and
    // ShowUpperTeeth then shows all teeth unpressed.
    auto states = shutState == AtRest ? GetAllTeethActiveDic() : std::vector<ToothState>();
    // From a shut mouth the doubles stay and the upper renderers are left off. Init empties
    // _remembered, so it is filled afterwards.
    Init(shutState != Shutting);
    _remembered = std::move(states);

    // Puts the mouth where the next animation begins: at the end of the shut before an opening, at
    // rest before a shut.
    if (nextAnim == OpenAnimation) PlayShutMouthAnimate(true);
    if (nextAnim == ShutAnimation) animator->SetInteger(EAnimatorParameter::shut_state, AtRest);
}

void VoskarClick::Init(bool isUpdateUpperTeeth) {
    AnimatorExtension::SetAnimatorAllParameterToDefaultValue(animator);
    _remembered.clear();
    for (auto& tooth : teethList) {
        tooth.object->SetActive(true);
        tooth.collider->SetEnabled(true);
        if (isUpdateUpperTeeth) tooth.renderer->SetEnabled(true);
        tooth.object->GetTransform()->SetLocalPosition(tooth.restPosition);
        SetTeethColor(tooth.object, ETeethColor::Origin);
    }
    if (isUpdateUpperTeeth) ShowUpperTeeth(false);
}

void VoskarClick::ShowUpperTeeth(bool isShut) {
    // The upper teeth are the last entries of teethList, in the order of their doubles: with 20
    // teeth and 10 doubles, double 0 belongs to tooth 10. There must not be more doubles than
    // teeth.
    size_t firstUpper = teethList.size() - shutTeethList.size();
    for (size_t k = 0; k < shutTeethList.size(); k++) {
        shutTeethList[k]->SetActive(isShut);
        teethList[firstUpper + k].renderer->SetEnabled(!isShut);
    }
    for (size_t k = 0; k < teethList.size(); k++) {
        auto [visible, pressed] = isShut || _remembered.empty() ? ToothState() : _remembered[k];
        teethList[k].object->SetActive(visible);
        if (isShut) continue;
        auto state = GetTeethAnimateName(teethList[k].object->Name());
        if (pressed)
            PlayTeethAnimate(state, true);
        else
            AnimatorExtension::SetAnimatorParameterToDefaultValue(animator, state);
    }
}

std::vector<VoskarClick::ToothState> VoskarClick::GetAllTeethActiveDic() const {
    std::vector<ToothState> states;
    for (auto& tooth : teethList)
        states.push_back({tooth.object->ActiveSelf(), animator->GetBool(GetTeethAnimateName(tooth.object->Name()))});
    return states;
}

void VoskarClick::PlayTeethAnimate(const std::string& state, bool isFinish, Finished finishEvent) {
    animator->SetBool(state, true);
    animator->Play(state, isFinish ? 1 : 0);
    WhenFinished(state, finishEvent);
}

void VoskarClick::PlayShutMouthAnimate(bool isFinish, Finished finishEvent) {
    ReportLog("PlayShutMouthAnimate() isFinish:" + FlagText(isFinish));
    ShowUpperTeeth(true);
    animator->SetInteger(EAnimatorParameter::shut_state, Shutting);
    if (isFinish) animator->Play(ShutAnimation, 1);
    WhenFinished(ShutAnimation, finishEvent);
}

void VoskarClick::PlayOpenMouthAnimate(bool isFinish, Finished finishEvent) {
    ReportLog("PlayOpenMouthAnimate()  isFinish:" + FlagText(isFinish));
    // Otherwise a timer left from the last shut could cut short another one that the host starts
    // after this opening.
    TimerManager::UnRegister(ReopenTimer);
    ShowUpperTeeth(true);
    animator->SetInteger(EAnimatorParameter::shut_state, Opening);
    if (isFinish) animator->Play(OpenAnimation, 1);
    // Registered even without a finishEvent, because the real teeth have to return in either case.
    WhenFinished(OpenAnimation, [this, finishEvent] {
        if (finishEvent) finishEvent();
        if (!IsDestroyed()) ShowUpperTeeth(false);
    });
}

void VoskarClick::DelayPlayOpenMouthAnimate() {
    TimerManager::Register(ReopenTimer, ReopenSeconds, [self = Ref<VoskarClick>(this)] {
        // The host may have opened or reset the mouth during the wait, so only one that is still
        // shut is opened.
        if (self && self->animator->GetInteger(EAnimatorParameter::shut_state) == Shutting)
            self->PlayOpenMouthAnimate(false);
    });
}

void VoskarClick::OnDestroy() { TimerManager::UnRegister(ReopenTimer); }

void VoskarClick::WhenFinished(const std::string& state, Finished finishEvent) {
    if (!finishEvent) return;
    // The wait also ends when the animator is destroyed, and this with it.
    AnimatorExtension::AddFinishEvent(animator, state, [self = Ref<VoskarClick>(this), finishEvent](auto&) {
        // finishEvent holds a bare pointer to the component, so it must not run once that is gone.
        if (self) finishEvent();
    });
}

} // namespace Voskar
