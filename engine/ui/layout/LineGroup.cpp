/*
 * Places children one after another along _lineAxis and aligns or stretches them on the other
 * axis. Members collects each child's wish for an axis; Measure adds these up through Total, and
 * Arrange shares the real room out by the same wishes. What a group asks for and what it hands out
 * therefore rest on the same numbers.
 */
#include "engine/ui/layout/LineGroup.h"
#include <algorithm>

namespace Engine {

SizeWish LineGroup::Measure(int axis) {
    SizeWish total = Total(Members(axis), axis);
    return {total.min + PaddingSum(axis), total.preferred + PaddingSum(axis), total.flexible};
}

void LineGroup::Arrange(int axis) {
    axis == _lineAxis ? ArrangeAlong(Members(axis), axis) : ArrangeAcross(Members(axis), axis);
}

std::vector<LineGroup::Member> LineGroup::Members(int axis) const {
    std::vector<Member> members;
    for (Transform* child : Children()) {
        SizeWish wish;
        if (ControlsSize(axis)) {
            wish = Layout::Measure(*child->Owner(), axis);
        } else {
            float size = OwnSize(*child, axis);
            // Equal minimum and preferred sizes keep the slot from shrinking or growing with the
            // others; only expanding can widen it.
            wish = {size, size, 0};
        }
        if (Expands(axis)) wish.flexible = std::max(wish.flexible, 1.f);
        members.push_back({child, wish});
    }
    return members;
}

SizeWish LineGroup::Total(const std::vector<Member>& members, int axis) const {
    bool along = axis == _lineAxis;
    auto join = [&](float a, float b) { return along ? a + b : std::max(a, b); };
    // The size is unsigned, so an empty list must not reach the subtraction.
    float gaps = along && !members.empty() ? _spacing * (members.size() - 1) : 0;
    SizeWish total{gaps, gaps, 0};
    for (auto& [child, wish] : members)
        total = {join(total.min, wish.min), join(total.preferred, wish.preferred), join(total.flexible, wish.flexible)};
    return total;
}

// All get their minimum, then grow evenly towards their preferred size; what is left goes to the flexible ones.
void LineGroup::ArrangeAlong(const std::vector<Member>& members, int axis) const {
    SizeWish total = Total(members, axis);
    float room = InnerSize(axis);
    // Without the test, equal totals would divide by zero. Clamping keeps the minimums when room
    // is short, and the line then overflows.
    float growth = total.preferred > total.min ? Clamp01((room - total.min) / (total.preferred - total.min)) : 0;
    float spare = total.flexible > 0 ? std::max(room - total.preferred, 0.f) : 0;

    float start = AlignedStart(axis, Lerp(total.min, total.preferred, growth) + spare);
    for (auto& [child, wish] : members) {
        // Spare room is split by share: 90 between shares of 1 and 2 gives 30 and 60.
        float slot = Lerp(wish.min, wish.preferred, growth) + (spare > 0 ? spare * wish.flexible / total.flexible : 0);
        // A child whose size is not controlled keeps it and is aligned inside its slot instead.
        float size = ControlsSize(axis) ? slot : wish.preferred;
        PlaceChild(*child, axis, start + (slot - size) * AlignmentShare(axis), size);
        start += slot + _spacing;
    }
}

void LineGroup::ArrangeAcross(const std::vector<Member>& members, int axis) const {
    float room = InnerSize(axis);
    for (auto& [child, wish] : members) {
        bool fills = ControlsSize(axis) && wish.flexible > 0;
        // The minimum wins over the room: with 140 available, a preferred 200 is cut to 140, but a
        // minimum of 160 stays 160. A child that is not controlled has its own size as minimum and
        // so is not cut.
        float size = std::max(wish.min, fills ? room : std::min(room, wish.preferred));
        PlaceChild(*child, axis, AlignedStart(axis, size), size);
    }
}

} // namespace Engine
