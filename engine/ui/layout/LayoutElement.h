#pragma once
#include "engine/ui/layout/LayoutComponent.h"

namespace Engine {

// Overrules what its object asks of a group or a fitter. A negative number leaves that point as it is.
class LayoutElement : public LayoutComponent, public ILayoutElement {
public:
    Vec2 MinSize() const { return {_minWidth, _minHeight}; }
    void SetMinWidth(float width) { Change(_minWidth, width); }
    Vec2 PreferredSize() const { return {_preferredWidth, _preferredHeight}; }
    void SetPreferredWidth(float width) { Change(_preferredWidth, width); }
    Vec2 FlexibleSize() const { return {_flexibleWidth, _flexibleHeight}; }
    void SetFlexibleWidth(float share) { Change(_flexibleWidth, share); }
    // The parent's group neither places the object nor keeps room for it.
    bool IgnoreLayout() const { return _ignoreLayout; }
    void SetIgnoreLayout(bool ignore) { Change(_ignoreLayout, ignore); }

    SizeWish Measure(int axis) override { return {MinSize()[axis], PreferredSize()[axis], FlexibleSize()[axis]}; }
    int LayoutPriority() const override { return _priority; }

    FIELDS(_minWidth, _minHeight, _preferredWidth, _preferredHeight, _flexibleWidth, _flexibleHeight, _ignoreLayout,
           _priority)

private:
    float _minWidth = -1, _minHeight = -1;
    float _preferredWidth = -1, _preferredHeight = -1;
    float _flexibleWidth = -1, _flexibleHeight = -1;
    bool _ignoreLayout = false;
    int _priority = 1;
};

} // namespace Engine
