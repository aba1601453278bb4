#pragma once
#include "engine/ui/layout/LayoutComponent.h"

namespace Engine {

ENUM(ChildAlignment, TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight)

// The base of components that place their object's children. A subclass writes Measure and Arrange.
// A disabled group leaves the children where they are.
class LayoutGroup : public LayoutComponent, public ILayoutElement, public ILayoutController {
public:
    Margins Padding() const { return _padding; }
    void SetPadding(Margins padding) { Change(_padding, padding); }
    ChildAlignment Alignment() const { return _childAlignment; }
    void SetAlignment(ChildAlignment alignment) { Change(_childAlignment, alignment); }

    bool ArrangesChildren() const final { return true; }

    FIELDS(_padding, _childAlignment)

protected:
    // The active children that do not ignore layout, in order.
    std::vector<Transform*> Children() const;
    // The size of a child that the group does not set: what its fitter will make of it, else its present one.
    static float OwnSize(const Transform& child, int axis);
    // `start` is the distance of the child's left or top edge from that of the group.
    static void PlaceChild(Transform& child, int axis, float start, float size);

    // The padding of both sides, and the group's size without it.
    float PaddingSum(int axis) const { return axis ? _padding.top + _padding.bottom : _padding.left + _padding.right; }
    float InnerSize(int axis) const { return GetTransform()->Size()[axis] - PaddingSum(axis); }
    // 0 at the left or top, 0.5 in the middle, 1 at the right or bottom.
    float AlignmentShare(int axis) const { return (axis ? int(_childAlignment) / 3 : int(_childAlignment) % 3) / 2.f; }
    // Where something of this size starts when it is aligned inside the padding.
    float AlignedStart(int axis, float size) const;

    void OnChildrenChanged() override { MarkDirty(); }
    void OnChildSizeChanged() override { MarkDirty(); }

private:
    Margins _padding;
    ChildAlignment _childAlignment = ChildAlignment::TopLeft;
};

} // namespace Engine
