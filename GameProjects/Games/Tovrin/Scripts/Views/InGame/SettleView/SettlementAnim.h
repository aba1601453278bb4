#pragma once
#include "Tovrin/Scripts/Views/Common/Animation/AnimationElement.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/ParticleSystem.h"

namespace Tovrin {

// Writes the entrance and exit of a settlement screen's elements into the screen's sequence. Elements are told apart by
// their targets, and one that lacks what its type needs is skipped.
class SettlementAnim : public Component {
public:
    // While it is set, a particle effect that enters starts again at its cycle.
    bool IsPhasePlaying = false;

    // Once, while the elements are where the layout put them.
    void InitOriginalPositions(const std::vector<AnimationElement>& elements);
    // As before its entrance: an image low and clear, particles stopped, a sprite off.
    void InitializeElementState(const AnimationElement& element, const std::vector<AnimationElement>& elements);
    void PlayElementAnimation(const AnimationElement& element, int index, float delay, Sequence sequence);
    // Readies and plays the whole list, each element at its own delay, in a new sequence of the owner's.
    Sequence PlayEntrance(const std::vector<AnimationElement>& elements, TweenKey owner);

    // What is hidden rises and fades at the start of the sequence.
    void PlayImageHideAnimation(const AnimationElement& element, Sequence sequence) {
        Hide(element.targetObject, sequence);
    }
    void PlayProgressBarHideAnimation(TransformOf slider, Sequence sequence) { Hide(slider, sequence); }
    void PlayScoreTextHideAnimation(TransformOf text, Sequence sequence) { Hide(text, sequence); }
    // What it has emitted flies on until the fade has ended.
    void PlayParticleHideAnimation(const AnimationElement& element, Sequence sequence);

    void StartParticleCycle(const AnimationElement& element);
    void StopParticleCycle(const AnimationElement& element);
    void StopAllParticleCycles();
    void Stop() { StopAllParticleCycles(); }

    static Ref<CanvasGroup> GetOrAddCanvasGroup(TransformOf part);
    static float GetActualDuration(float own, float global) { return own >= 0 ? own : global; }

    FIELDS(_moveDuration, _fadeDuration, _phaseAHideDistance, _phaseBAnimationCycle, _moveEase, _fadeEase)

private:
    Vec2 RestingPosition(size_t index) const {
        return index < _originalPositions.size() ? _originalPositions[index] : Vec2{};
    }
    void PlayImageAnimation(const AnimationElement& element, int index, float delay, Sequence sequence);
    void StartParticles(const AnimationElement& element);
    void Hide(TransformOf part, Sequence sequence, Tween::Callback faded = [] {});

    float _moveDuration = 0.5, _fadeDuration = 0.5, _phaseAHideDistance = 100, _phaseBAnimationCycle = 2;
    Ease _moveEase = Ease::OutQuad, _fadeEase = Ease::OutQuad;

    std::vector<Vec2> _originalPositions;
    std::vector<std::pair<Ref<SceneObject>, Tween>> _particleCycles;
};

} // namespace Tovrin
