#pragma once
#include "engine/scene/SceneObject.h"

// An axis is 0 for widths and 1 for heights, as in Vec2. All widths are settled before any height is asked for, so a
// height may depend on the rectangle's present width.
namespace Engine {

// What a rectangle asks for on one axis. A negative number leaves that point open.
struct SizeWish {
    float min = -1;
    float preferred = -1;
    // Its share of the room that is left when all have their preferred size.
    float flexible = -1;
};

// A component that knows how large its object wants to be: a text, an image, a group. It calls Layout::MarkDirty
// when the answer changes, and when it is enabled or disabled.
class ILayoutElement {
public:
    virtual SizeWish Measure(int axis) = 0;
    // Of several elements on one object the highest priority decides each point; among equals, the largest number.
    virtual int LayoutPriority() const { return 0; }

protected:
    ~ILayoutElement() = default;
};

// A component that sets its own rectangle (a fitter) or those of its children (a group).
class ILayoutController {
public:
    virtual void Arrange(int axis) = 0;
    virtual bool ArrangesChildren() const { return false; }

protected:
    ~ILayoutController() = default;
};

namespace Layout {

// What the object's enabled elements ask for together; nothing in it is negative, and preferred is at least min.
SizeWish Measure(const SceneObject& object, int axis);

// Has the object, and the groups that it is part of, laid out before the frame is drawn. Cheap where there are none.
void MarkDirty(const SceneObject& object);
// Lays the rectangle and all below it out at once, active or not.
void Rebuild(Ref<Transform> rectangle);
// Does now what would be done before drawing.
void Flush();

} // namespace Layout

} // namespace Engine
