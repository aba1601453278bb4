#include "GameProjects/Games/Zorvik/Scripts/Views/Common/Animations/DropAndRiseAnim.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Zorvik {

double DropAndRiseAnim::Play(const std::vector<Ref<Transform>>& units) {
    constexpr float BgOffsetY = 420, ItemOffsetY = -200;
    constexpr double ItemStagger = 0.04;
    auto slideIn = [](Ref<Transform> part, float offset, double seconds) {
        Vec2 rest = part->AnchoredPosition();
        return Tweens::Slide(part, rest, seconds).From(rest + Vec2{0, offset});
    };

    _currentSequence.Complete();
    _currentSequence = Sequence::Create(this);
    if (backgroundDecoration)
        _currentSequence.Append(slideIn(backgroundDecoration, BgOffsetY, 0.38).SetEase(Ease::OutCubic));
    for (size_t i = 0; i < units.size(); i++)
        _currentSequence.Insert(i * ItemStagger, slideIn(units[i], ItemOffsetY, 0.35).SetEase(Ease::OutBack, 1.5))
            .Join(Tweens::Fade(units[i]->GetOrAdd<CanvasGroup>(), 1, 0.28).From(0.f));
    return _currentSequence.Duration();
}

} // namespace Zorvik
