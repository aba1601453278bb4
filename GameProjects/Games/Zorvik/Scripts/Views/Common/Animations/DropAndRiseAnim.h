#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/Transform.h"

namespace Zorvik {

// How the shop, the gallery and the saves come in: a decoration drops into its place, the rest rises piece by piece.
class DropAndRiseAnim : public Component {
public:
    static constexpr double BgMoveDuration = 0.38, ItemMoveDuration = 0.35, ItemFadeDuration = 0.28, ItemStagger = 0.04;
    static constexpr float BgOffsetY = 420, ItemOffsetY = -200;
    static constexpr Ease BgMoveEase = Ease::OutCubic, ItemMoveEase = Ease::OutBack, ItemFadeEase = Ease::OutQuad;

    // May be absent.
    Ref<Transform> backgroundDecoration;
    std::vector<Ref<Transform>> unitList;
    FIELDS(backgroundDecoration, unitList)

    // Everything ends where it stands at the call. Both answer how many seconds that takes.
    double PlayAnimation() { return Play(unitList); }
    double Play(const std::vector<Ref<Transform>>& units);
    // Holds everything where it comes from, until the next play.
    void ResetToInitialState() { ResetToInitialState(unitList); }
    void ResetToInitialState(const std::vector<Ref<Transform>>& units);

private:
    Sequence _currentSequence;
};

} // namespace Zorvik
