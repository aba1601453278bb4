/*
 * Runs one wrapping walk over the children for both passes, with an empty visitor to measure the
 * height and a placing one to arrange, so the inner width must be settled before either.
 */
#include "kits/extensions/FlowLayoutGroup.h"

namespace Kesto::Kit::Extension::UGUI {

SizeWish FlowLayoutGroup::Measure(int axis) {
    float size = PaddingSum(axis) + (axis ? Flow([](Transform&, Vec2, Vec2) {}) : 0);
    return {.min = size, .preferred = size};
}

void FlowLayoutGroup::Arrange(int axis) {
    float margin = axis ? Padding().top : Padding().left;
    Flow([&](Transform& child, Vec2 place, Vec2 size) { PlaceChild(child, axis, margin + place[axis], size[axis]); });
}

float FlowLayoutGroup::Flow(const std::function<void(Transform&, Vec2, Vec2)>& visit) const {
    float room = InnerSize(0), rowHeight = 0;
    Vec2 place;
    int inRow = 0;
    for (Transform* child : Children()) {
        Vec2 size{OwnSize(*child, 0), OwnSize(*child, 1)};
        // With room 100, spacing 10 and children 40 wide, the third would end at 140 and wraps;
        // the first of a row never does, however wide it is.
        if ((place.x > 0 && place.x + size.x > room) || (_maxItemsPerRow > 0 && inRow >= _maxItemsPerRow)) {
            place = {0, place.y + std::exchange(rowHeight, 0) + _spacing.y};
            inRow = 0;
        }
        visit(*child, place, size);
        rowHeight = std::max(rowHeight, size.y);
        place.x += size.x + _spacing.x;
        ++inRow;
    }
    return place.y + rowHeight;
}

} // namespace Kesto::Kit::Extension::UGUI
