/*
 * Switches between groups of a button, its pictures and its effects. Start records each button's
 * layout scale, wires the clicks and shows group 0 without a click. A click then goes through
 * OnButtonClick, which shrinks the old button, pops the new one and lets ShowGroup rebuild the
 * timeline of pictures. The effects start from inside the pop, so they come a little after the
 * click. _currentSelectedIndex ties these steps together, and all scaling is relative to the
 * recorded scales.
 */
#include "Tovrin/Scripts/Views/SelectCharacterView/ViewAnim/ElasticSwitchAnimation.h"
#include "engine/core/Format.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/input/PointerListener.h"
#include "foundation/Log.h"

namespace Tovrin {
namespace {

void StopSwitchEffect(Ref<ParticleSystem> effect) {
    if (!effect) return;
    effect->Stop(ParticleStop::StopEmittingAndClear);
    effect->Owner()->SetActive(false);
}

void PopIn(Ref<SceneObject> picture) {
    constexpr float Seconds = 0.3;
    // The target can be empty, as the callback runs some time after the group was chosen.
    if (!picture) return;
    picture->SetActive(true);
    Sequence::Create(picture)
        .Append(Tweens::Scale(picture, 1, Seconds).From(0.8f).SetEase(Ease::OutBack))
        .Join(Tweens::Fade(picture->GetOrAdd<CanvasGroup>(), 1, Seconds).From(0.f));
}

} // namespace

void ElasticSwitchAnimation::Start() {
    // Sized before the buttons are bound, as BindButton writes by index. The size also serves
    // OnButtonClick as its range check, so clicks before Start are ignored.
    _originalLocalScales.resize(buttonGroups.size());
    for (int index = 0; index < std::ssize(buttonGroups); ++index) BindButton(index);
    if (!buttonGroups.empty()) {
        _currentSelectedIndex = 0;
        ShowGroup(0);
    }
    // Without groups the index is still -1, which stops all effects and starts none.
    PlayEffects(_currentSelectedIndex);
}

void ElasticSwitchAnimation::OnDestroy() {
    for (auto& effect : loopParticleEffects) StopSwitchEffect(effect);
}

void ElasticSwitchAnimation::BindButton(int index) {
    auto button = buttonGroups[index].button;
    if (!button) return Log::Warning(this, Format("Button in group {0} is null", index));
    // Recorded before the factor is applied. Reading the scale afterwards would make the factors
    // multiply.
    auto scale = _originalLocalScales[index] = button->GetTransform()->LocalScale();
    button->GetTransform()->SetLocalScale(scale * (index == 0 ? selectedScaleFactor : unselectedScaleFactor));
    Keep(button->GetOrAdd<PointerListener>()->On(PointerAction::Click).Subscribe([this, index](auto&) {
        OnButtonClick(index);
    }));
}

void ElasticSwitchAnimation::OnButtonClick(int buttonIndex) {
    constexpr float GrowingShare = 0.375;
    if (buttonIndex < 0 || buttonIndex >= std::ssize(_originalLocalScales) || buttonIndex == _currentSelectedIndex)
        return;
    // The index changes first, so a second click on the same button is already ignored while it is
    // still growing.
    int previous = std::exchange(_currentSelectedIndex, buttonIndex);
    if (auto button = buttonGroups[previous].button) {
        // Stops the scaling that may still run on the button, which would otherwise compete with
        // the new one.
        Tweens::Kill(button->GetTransform());
        ScaleButton(previous, unselectedScaleFactor, deselectAnimDuration).SetDelay(0.1);
    }
    if (auto button = buttonGroups[buttonIndex].button) {
        Tweens::Kill(button->GetTransform());
        // With the default 0.4 seconds the button grows for 0.15 to 4/3 of its layout scale, the
        // effects start, and it settles for 0.25 at 7/6.
        Sequence::Create(button->GetTransform())
            .SetId(this)
            .Append(ScaleButton(buttonIndex, feedbackScaleFactor, selectAnimDuration * GrowingShare))
            .AppendCallback([this, buttonIndex] { PlayEffects(buttonIndex); })
            .Append(ScaleButton(buttonIndex, selectedScaleFactor, selectAnimDuration * (1 - GrowingShare))
                        .SetEase(Ease::OutBack));
    }
    ShowGroup(buttonIndex);
}

Tween ElasticSwitchAnimation::ScaleButton(int index, float factor, float seconds) const {
    return Tweens::Scale(buttonGroups[index].button, _originalLocalScales[index] * factor, seconds);
}

void ElasticSwitchAnimation::ShowGroup(int groupIndex) {
    // Pictures of the previous group that are still due would otherwise pop in among the new ones.
    _currentTimelineSequence.Kill();
    for (auto& group : buttonGroups)
        for (auto& element : group.displayElements)
            if (element.targetObject) element.targetObject->SetActive(false);

    auto& elements = buttonGroups[groupIndex].displayElements;
    // All pictures are hidden by now, so a group without any leaves the display blank.
    if (elements.empty())
        return Log::Warning(this, Format("Button group {0} has no display elements assigned", groupIndex));
    _currentTimelineSequence = Sequence::Create(this);
    for (size_t i = 0; i < elements.size(); ++i) {
        if (auto picture = elements[i].targetObject)
            _currentTimelineSequence.InsertCallback(elements[i].animationStartTime, [picture] { PopIn(picture); });
        else
            Log::Warning(this, Format("元素 {0} 为 null 或 targetObject 为 null", i));
    }
}

void ElasticSwitchAnimation::PlayEffects(int index) {
    constexpr float OneShotSeconds = 2;
    // The short effect is captured for its own stop after two seconds. The looping one gets no
    // timer and runs until the next PlayOnly on its list or until OnDestroy.
    if (auto effect = PlayOnly(particleEffects, index))
        Tweens::After(this, OneShotSeconds, [effect] { StopSwitchEffect(effect); }).SetClock(Clock::Real);
    PlayOnly(loopParticleEffects, index);
}

Ref<ParticleSystem> ElasticSwitchAnimation::PlayOnly(const std::vector<Ref<ParticleSystem>>& effects, int index) const {
    for (auto& effect : effects) StopSwitchEffect(effect);
    // The lists may be shorter than the row of buttons or have gaps. The others have been stopped
    // by then, so such a button simply has no effect.
    if (index < 0 || index >= std::ssize(effects) || !effects[index]) return {};
    auto effect = effects[index];
    auto group = effect->GetOrAdd<CanvasGroup>();
    Tweens::Kill(group);
    Tweens::Fade(group, 1, particleFadeInDuration).From(0.f);
    effect->Owner()->SetActive(true);
    effect->Play();
    return effect;
}

} // namespace Tovrin
