/*
 * Gives the groups derived from it the children that take part, their sizes and the way to place
 * them. Placing works on one axis at a time and carries the child's size and anchored position on
 * the other axis over.
 */
#include "engine/ui/layout/LayoutGroup.h"
#include "engine/ui/layout/LayoutElement.h"
#include "engine/ui/layout/SizeFitter.h"

namespace Engine {

std::vector<Transform*> LayoutGroup::Children() const {
    std::vector<Transform*> children;
    for (auto& child : Owner()->RawChildren()) {
        if (!child->ActiveSelf() || child->IsDestroyed()) continue;
        auto element = child->Get<LayoutElement>();
        if (!element || !element->Enabled() || !element->IgnoreLayout()) children.push_back(&child->RawTransform());
    }
    return children;
}

float LayoutGroup::OwnSize(const Transform& child, int axis) {
    // A group is arranged before its children's fitters run, so the coming size is asked for here.
    auto fitter = child.Get<SizeFitter>();
    return fitter && fitter->Enabled() ? fitter->FittedSize(axis) : child.Size()[axis];
}

void LayoutGroup::PlaceChild(Transform& child, int axis, float start, float size) {
    Vec2 sizes = child.Size();
    sizes[axis] = size;
    child.SetAnchors({0, 1}, {0, 1});
    child.SetSizeDelta(sizes);

    Vec2 position = child.AnchoredPosition();
    // Positions grow upwards while start counts down: start 30, size 40 and pivot 0.5 give -30 -
    // 20 = -50.
    position[axis] = axis ? -start - size * (1 - child.Pivot().y) : start + size * child.Pivot().x;
    child.SetAnchoredPosition(position);
}

float LayoutGroup::AlignedStart(int axis, float size) const {
    // When size exceeds the room the difference is negative, and centred content sticks out
    // equally on both sides.
    return (axis ? _padding.top : _padding.left) + (InnerSize(axis) - size) * AlignmentShare(axis);
}

} // namespace Engine
