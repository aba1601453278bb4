/*
 * Moves the pick screen's groups into the waiting layout with one sequence, in which every tween
 * is inserted at time 0. InitAnim sets which image of each pair is up, and PlayAnimation fades
 * from that state, so it belongs before the first run. It does not put moved parts back.
 */
#include "Tovrin/Scripts/Views/SelectCharacterView/ViewAnim/GroupTransitionAnim.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Tovrin {

void GroupTransitionAnim::InitAnim() {
    for (auto& [first, second] : groupDImages) {
        first->SetActive(true);
        second->SetActive(false);
    }
}

void GroupTransitionAnim::PlayAnimation() {
    if (_currentSequence.IsActive()) return;
    auto steps = Sequence::Create(this);
    auto add = [&](const Tween& tween) { steps.Insert(0, tween.SetEase(easeType)); };
    auto move = [&](Ref<Transform> part, float by) { add(Tweens::LocalMoveY(part, by, duration).SetRelative()); };
    auto fade = [&](Ref<SceneObject> part, float from) {
        add(Tweens::Fade(part->GetOrAdd<CanvasGroup>(), 1 - from, duration).From(from));
    };

    for (auto& [first, second] : groupDImages) {
        // Read before both images are activated. A visible first fades from 1 to 0 and its second
        // from 0 to 1; a hidden first reverses this.
        float firstAlpha = first->ActiveSelf() ? 1 : 0;
        first->SetActive(true);
        second->SetActive(true);
        fade(first, firstAlpha);
        fade(second, 1 - firstAlpha);
    }
    for (auto& part : groupAImages) {
        move(part, -200);
        fade(part->Owner(), 1);
    }
    for (auto& part : groupBImages) {
        move(part, 200);
        fade(part->Owner(), 1);
    }
    for (auto& part : groupCImages) move(part, -240);
    if (groupEContainer) {
        move(groupEContainer, -120);
        add(Tweens::Scale(groupEContainer, 1.15f, duration));
    }
    _currentSequence = steps;
}

} // namespace Tovrin
