#pragma once
#include "engine/ui/layout/LayoutGroup.h"
#include "kits/KitsModule.h"

namespace Kesto::Kit::Extension::UGUI {

// Sets its children side by side at their own sizes, from the top left, and begins a new row when one is full.
class FlowLayoutGroup : public LayoutGroup {
public:
    // Between the items of a row, and between rows.
    Vec2 Spacing() const { return _spacing; }
    void SetSpacing(Vec2 spacing) { Change(_spacing, spacing); }
    // 0 or less is no limit.
    int MaxItemsPerRow() const { return _maxItemsPerRow; }
    void SetMaxItemsPerRow(int count) { Change(_maxItemsPerRow, count); }

    SizeWish Measure(int axis) override;
    void Arrange(int axis) override;

    FIELDS_OF(LayoutGroup, _spacing, _maxItemsPerRow)

private:
    // Tells each child's place inside the padding, and answers the height of all rows.
    float Flow(const std::function<void(Transform& child, Vec2 place, Vec2 size)>& visit) const;

    Vec2 _spacing;
    int _maxItemsPerRow = 0;
};

} // namespace Kesto::Kit::Extension::UGUI
