#pragma once
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/Transform.h"

namespace Zorvik {

// How the shop and the gallery come in: a decoration drops into its place, while the rest rises piece by piece.
class DropAndRiseAnim : public Component {
public:
    // May be absent.
    Ref<Transform> backgroundDecoration;
    std::vector<Ref<Transform>> unitList;
    FIELDS(backgroundDecoration, unitList)

    // Everything ends where it stands at the call. Both answer how many seconds that takes.
    double PlayAnimation() { return Play(unitList); }
    double Play(const std::vector<Ref<Transform>>& units);

private:
    Sequence _currentSequence;
};

} // namespace Zorvik
