#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/Ref.h"

namespace Zorvik {

class StageCatActor;

// Pops a stage's cats in, one after the other.
class CatAnimationHandler {
public:
    static constexpr double Duration = 0.35, Stagger = 0.06, Overshoot = 1.12;

    void PlayAppearAnimation(const std::vector<Ref<StageCatActor>>& elements, double delay);
    // The cats stay at the size that they have reached.
    void Reset() { _sequence.Kill(); }

private:
    Sequence _sequence;
};

} // namespace Zorvik
