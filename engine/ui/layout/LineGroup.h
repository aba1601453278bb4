#pragma once
#include "engine/ui/layout/LayoutGroup.h"

namespace Engine {

// Places its children one after the other: the base of RowGroup and ColumnGroup.
class LineGroup : public LayoutGroup {
public:
    float Spacing() const { return _spacing; }
    void SetSpacing(float spacing) { Change(_spacing, spacing); }
    // Whether the group gives the children the size that they ask for; else they keep the one they have.
    bool ControlsSize(int axis) const { return axis ? _controlHeight : _controlWidth; }
    void SetControlsSize(int axis, bool controls) { Change(axis ? _controlHeight : _controlWidth, controls); }
    // Whether every child gets a share of the spare room, as if it were flexible.
    bool Expands(int axis) const { return axis ? _expandHeight : _expandWidth; }
    void SetExpands(int axis, bool expands) { Change(axis ? _expandHeight : _expandWidth, expands); }

    SizeWish Measure(int axis) override;
    void Arrange(int axis) override;

    FIELDS_OF(LayoutGroup, _spacing, _controlWidth, _controlHeight, _expandWidth, _expandHeight)

protected:
    explicit LineGroup(int lineAxis) : _lineAxis(lineAxis) {}

private:
    struct Member {
        Transform* child;
        SizeWish wish;
    };

    std::vector<Member> Members(int axis) const;
    SizeWish Total(const std::vector<Member>& members, int axis) const;
    void ArrangeAlong(const std::vector<Member>& members, int axis) const;
    void ArrangeAcross(const std::vector<Member>& members, int axis) const;

    int _lineAxis;
    float _spacing = 0;
    bool _controlWidth = false, _controlHeight = false, _expandWidth = false, _expandHeight = false;
};

// From left to right.
class RowGroup : public LineGroup {
public:
    RowGroup() : LineGroup(0) {}
};

// From top to bottom.
class ColumnGroup : public LineGroup {
public:
    ColumnGroup() : LineGroup(1) {}
};

} // namespace Engine
