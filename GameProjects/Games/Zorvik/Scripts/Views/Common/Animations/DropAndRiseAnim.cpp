/*
 * Builds one sequence from the decoration's slide and the staggered slides and fades of the units.
 * Play returns its length, and ResetToInitialState builds the same sequence and pauses it at its
 * start.
 */
#include "Zorvik/Scripts/Views/Common/Animations/DropAndRiseAnim.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Zorvik {

double DropAndRiseAnim::Play(const std::vector<Ref<Transform>>& units) {
    auto slideIn = [](Ref<Transform> part, float offset, double seconds) {
        Vec2 rest = part->AnchoredPosition();
        return Tweens::Slide(part, rest, seconds).From(rest + Vec2{0, offset});
    };

    // The last run must be finished first: slideIn takes each part's present position as its rest,
    // and a part caught halfway would come to rest there.
    _currentSequence.Complete();
    _currentSequence = Sequence::Create(this);
    if (backgroundDecoration)
        _currentSequence.Append(slideIn(backgroundDecoration, BgOffsetY, BgMoveDuration).SetEase(BgMoveEase));
    // Units start at fixed times, beside the decoration and not after it: the third starts at 0.08
    // s and lands at 0.43 s.
    for (size_t i = 0; i < units.size(); i++)
        _currentSequence
            .Insert(i * ItemStagger, slideIn(units[i], ItemOffsetY, ItemMoveDuration).SetEase(ItemMoveEase, 1.5))
            .Join(Tweens::Fade(units[i]->GetOrAdd<CanvasGroup>(), 1, ItemFadeDuration).From(0.f).SetEase(ItemFadeEase));
    return _currentSequence.Duration();
}

void DropAndRiseAnim::ResetToInitialState(const std::vector<Ref<Transform>>& units) {
    Play(units);
    _currentSequence.Pause();
}

} // namespace Zorvik
