#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/Transform.h"

namespace Zorvik {

// Where the boss's anchor stands, and how large.
struct BossPose {
    float y, scale;
};

// One change of the select screen's layout: a sequence of fades and slides, or the same done at once.
class PageMove {
public:
    // Stops the move that `current` holds where it is, and takes its place.
    PageMove(Sequence& current, Component* owner, bool isAnimated);

    // Empty places in a list are skipped.
    void Fade(const std::vector<Ref<Transform>>& list, float alpha, double seconds, Ease ease, double start = 0);
    // Fades in or out, with the objects active only while they can be seen.
    void Switch(const std::vector<Ref<Transform>>& list, bool isShown, double seconds, Ease ease, double start = 0);
    void Slide(Ref<Transform> item, Vec2 place, double seconds, Ease ease, double start = 0);
    void Pose(Ref<Transform> boss, BossPose pose, double seconds, Ease ease);

private:
    Sequence _sequence;
    bool _isAnimated;
};

// The boss's name, which keeps its distance from the boss.
class BossLabel {
public:
    BossLabel() = default;
    BossLabel(Ref<Transform> name, Ref<Transform> boss);

    void Follow(PageMove& move, BossPose pose, double seconds, Ease ease) const;

private:
    Ref<Transform> _name;
    Vec2 _nameToBossOffset;
};

} // namespace Zorvik
