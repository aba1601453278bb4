#pragma once
#include "engine/ui/layout/LayoutGroup.h"

namespace Engine {

// Gives its children one size and places them row by row.
class GridGroup : public LayoutGroup {
public:
    Vec2 CellSize() const { return _cellSize; }
    void SetCellSize(Vec2 size) { Change(_cellSize, size); }
    Vec2 Spacing() const { return _spacing; }
    void SetSpacing(Vec2 spacing) { Change(_spacing, spacing); }
    // 0 leaves the number open: there are then as many columns as the rows need, or with both open as many as fit.
    void SetColumns(int columns) { Change(_columns, columns); }
    int Rows() const { return _rows; }
    void SetRows(int rows) { Change(_rows, rows); }

    SizeWish Measure(int axis) override;
    void Arrange(int axis) override;

    FIELDS_OF(LayoutGroup, _cellSize, _spacing, _columns, _rows)

private:
    int ColumnsFor(int cells) const;
    // The width or height that the cells take together.
    float Extent(int axis, int cells) const;

    Vec2 _cellSize{100, 100}, _spacing;
    int _columns = 0, _rows = 0;
};

} // namespace Engine
