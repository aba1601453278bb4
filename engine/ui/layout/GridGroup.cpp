/*
 * Measures a grid of equal cells and puts each child into its own. Measure and Arrange both get
 * their columns from ColumnsFor, so they agree on where rows break. With columns and rows open,
 * that count follows the present width, so heights are right only after widths are settled.
 */
#include "engine/ui/layout/GridGroup.h"
#include <algorithm>

namespace Engine {

namespace {

int DivideRoundingUp(int a, int b) { return (a + b - 1) / b; }

} // namespace

SizeWish GridGroup::Measure(int axis) {
    float size = Extent(axis, Children().size()) + PaddingSum(axis);
    bool wraps = axis == 0 && _columns <= 0 && _rows <= 0;
    // A wrapping grid can be squeezed to one column, so its minimum is one cell wide.
    return {wraps ? std::min(size, _cellSize.x + PaddingSum(axis)) : size, size};
}

void GridGroup::Arrange(int axis) {
    auto children = Children();
    int count = children.size();
    int columns = ColumnsFor(count);
    float start = AlignedStart(axis, Extent(axis, count));
    for (int i = 0; i < count; ++i) {
        int place = axis ? i / columns : i % columns;
        PlaceChild(*children[i], axis, start + place * (_cellSize[axis] + _spacing[axis]), _cellSize[axis]);
    }
}

int GridGroup::ColumnsFor(int cells) const {
    if (_columns > 0) return _columns;
    if (_rows > 0) return std::max(DivideRoundingUp(cells, _rows), 1);
    // Cells that were computed to fill the width exactly must not wrap for a rounding error.
    constexpr float Slack = 0.01f;
    float step = std::max(_cellSize.x + _spacing.x, 1.f);
    // The last column needs no gap, so one is added to the room: 400 wide with cells of 120 and
    // gaps of 20 gives 420.01 / 140, thus 3.
    return std::max(int((InnerSize(0) + _spacing.x + Slack) / step), 1);
}

float GridGroup::Extent(int axis, int cells) const {
    int columns = ColumnsFor(cells);
    int count = axis ? DivideRoundingUp(cells, columns) : std::min(cells, columns);
    return count == 0 ? 0 : count * (_cellSize[axis] + _spacing[axis]) - _spacing[axis];
}

} // namespace Engine
