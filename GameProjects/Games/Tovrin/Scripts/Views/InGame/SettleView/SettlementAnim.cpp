/*
 * Builds the entrances and exits of settlement elements as tweens and callbacks in a sequence that
 * the caller owns. InitOriginalPositions notes where images rest, InitializeElementState moves
 * them below that place, and PlayElementAnimation brings them back to it, so the three have to run
 * in this order and on the same list. Particle effects can also repeat: while IsPhasePlaying is
 * set, each start books the next one in _particleCycles. Those cycles run outside the sequence and
 * have to be stopped separately.
 */
#include "Tovrin/Scripts/Views/InGame/SettleView/SettlementAnim.h"
#include "Tovrin/Scripts/Skeleton/ElfControl.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include <algorithm>
#include <cmath>

namespace Tovrin {

namespace {

// scaleFrom is a percentage: 80 enters at 0.8 of the size, and 100 means that the element does not
// scale at all.
bool EntersScaled(const AnimationElement& element) { return std::abs(element.scaleFrom - 100) > 0.01f; }

Vec3 EntranceScale(const AnimationElement& element) {
    float scale = EntersScaled(element) ? element.scaleFrom / 100 : 1;
    return {scale, scale, 1};
}

Ref<ParticleSystem> ParticlesOf(const AnimationElement& element) {
    return element.targetObject ? element.targetObject->Get<ParticleSystem>() : nullptr;
}

} // namespace

Ref<CanvasGroup> SettlementAnim::GetOrAddCanvasGroup(TransformOf part) { return part->GetOrAdd<CanvasGroup>(); }

void SettlementAnim::InitOriginalPositions(const std::vector<AnimationElement>& elements) {
    _originalPositions.clear();
    for (auto& element : elements) {
        bool moves = element.targetObject && element.elementType == ElementType::Image;
        // Elements that do not move still get an entry, so that an index into the list is also an
        // index into the positions.
        _originalPositions.push_back(moves ? element.targetObject->GetTransform()->AnchoredPosition() : Vec2{});
    }
}

void SettlementAnim::InitializeElementState(const AnimationElement& element,
                                            const std::vector<AnimationElement>& elements) {
    auto target = element.targetObject;
    if (!target) return;
    switch (element.elementType) {
    case ElementType::Image:
        // The element is looked up by its target to learn its index. An image that is not in the
        // list is left as it is.
        if (auto found = std::ranges::find(elements, target, &AnimationElement::targetObject);
            found != elements.end()) {
            // Starts from the noted place and not the current one, so repeated calls do not push
            // the image lower and lower.
            target->GetTransform()->SetAnchoredPosition(RestingPosition(found - elements.begin()) -
                                                        Vec2{0, element.moveDistance});
            target->GetTransform()->SetLocalScale(EntranceScale(element));
            GetOrAddCanvasGroup(target)->SetAlpha(0);
        }
        break;
    case ElementType::ParticleEffect:
        if (auto particles = ParticlesOf(element)) particles->Stop(ParticleStop::StopEmittingAndClear);
        break;
    case ElementType::SkeletonAnimation:
        // Switched off only under the condition on which PlayElementAnimation switches it on
        // again.
        if (target->Get<ElfControl>()) target->SetActive(false);
        break;
    }
}

void SettlementAnim::PlayElementAnimation(const AnimationElement& element, int index, float delay, Sequence sequence) {
    auto target = element.targetObject;
    if (!target) return;
    switch (element.elementType) {
    case ElementType::Image: PlayImageAnimation(element, index, delay, sequence); break;
    case ElementType::ParticleEffect:
        // The callback runs later, when this component may be gone, so it holds a reference and
        // checks it first.
        if (ParticlesOf(element))
            sequence.InsertCallback(delay, [self = Ref(this), element] {
                if (self) self->StartParticles(element);
            });
        break;
    case ElementType::SkeletonAnimation:
        if (target->Get<ElfControl>())
            sequence.InsertCallback(delay, [target] {
                if (target) target->SetActive(true);
            });
        break;
    }
}

Sequence SettlementAnim::PlayEntrance(const std::vector<AnimationElement>& elements, TweenKey owner) {
    auto sequence = Sequence::Create(owner);
    for (int index = 0; auto& element : elements) {
        // The start state must be set before the tweens are added, or an element with a long delay
        // would be seen at its end state until then.
        InitializeElementState(element, elements);
        PlayElementAnimation(element, index++, element.delay, sequence);
    }
    return sequence;
}

void SettlementAnim::PlayImageAnimation(const AnimationElement& element, int index, float delay, Sequence sequence) {
    auto target = element.targetObject;
    // A negative duration means the shared one. Zero counts as the element's own.
    float moveSeconds = GetActualDuration(element.moveDuration, _moveDuration);
    sequence.Insert(delay, Tweens::SlideY(target, RestingPosition(index).y, moveSeconds).SetEase(_moveEase))
        .Insert(delay, Tweens::Fade(GetOrAddCanvasGroup(target), 1, _fadeDuration).SetEase(_fadeEase));
    if (!EntersScaled(element)) return;
    float scaleSeconds = GetActualDuration(element.scaleDuration, _moveDuration);
    sequence.Insert(delay, Tweens::Scale(target, 1, scaleSeconds).From(EntranceScale(element)).SetEase(_moveEase));
}

void SettlementAnim::StartParticles(const AnimationElement& element) {
    auto particles = ParticlesOf(element);
    if (!particles) return;
    particles->Play();
    // Outside the phase the effect plays once with its own looping setting, and no cycle is
    // booked.
    if (!IsPhasePlaying) return;
    // The cycle does the repeating from here on, so the effect must not loop by itself as well.
    particles->Looping = false;
    StartParticleCycle(element);
}

void SettlementAnim::StartParticleCycle(const AnimationElement& element) {
    // Keeps one cycle to a target, so that a second start does not double the pace.
    StopParticleCycle(element);
    auto restart = [this, element] {
        auto particles = ParticlesOf(element);
        // Read again at each turn, so clearing IsPhasePlaying ends the chain at its next restart.
        if (!particles || !IsPhasePlaying) return;
        particles->Stop(ParticleStop::StopEmittingAndClear);
        // StartParticles books the following cycle, which is what keeps the chain going.
        StartParticles(element);
    };
    float seconds = element.particleCycle > 0 ? element.particleCycle : _phaseBAnimationCycle;
    _particleCycles.emplace_back(element.targetObject, Tweens::After(this, seconds, restart));
}

void SettlementAnim::StopParticleCycle(const AnimationElement& element) {
    for (auto& [target, cycle] : _particleCycles)
        if (target == element.targetObject) cycle.Kill();
    // Also drops entries of other targets whose tween has already run out.
    std::erase_if(_particleCycles, [](auto& entry) { return !entry.second.IsActive(); });
}

void SettlementAnim::StopAllParticleCycles() {
    // The list is emptied before the first Kill, so the loop walks a copy that nothing else can
    // change.
    for (auto& [target, cycle] : std::exchange(_particleCycles, {})) cycle.Kill();
}

void SettlementAnim::PlayParticleHideAnimation(const AnimationElement& element, Sequence sequence) {
    auto particles = ParticlesOf(element);
    if (!particles) return;
    // Only new particles stop now. Those in the air are cleared by the callback once the fade is
    // over.
    particles->Stop(ParticleStop::StopEmitting, ParticleScope::Alone);
    Hide(particles, sequence, [particles] { particles->Stop(ParticleStop::StopEmittingAndClear); });
}

void SettlementAnim::Hide(TransformOf part, Sequence sequence, Tween::Callback faded) {
    if (!part) return;
    sequence
        .Insert(
            0, Tweens::SlideY(part, part->AnchoredPosition().y + _phaseAHideDistance, _moveDuration).SetEase(_moveEase))
        .Insert(0, Tweens::Fade(GetOrAddCanvasGroup(part), 0, _fadeDuration).SetEase(_fadeEase).OnComplete(faded));
}

} // namespace Tovrin
