#pragma once
#include "engine/core/Geometry.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

// clang-format off
ENUM(PointerAction, Down, PressLost, Up, Click, Touched, BeginDrag, Drag, EndDrag, Wheel, Enter, Exit,
     Select, UpdateSelected, Deselect)
// clang-format on

// One finger, or the mouse with its left button. Positions are pixels from the screen's lower left corner.
struct PointerEvent {
    int finger = 0;
    Vec2 position;
    // The movement since the last frame.
    Vec2 delta;
    Vec2 pressPosition;
    Vec2 wheel;
    // From the beginning of a drag on, and still at the release.
    bool dragging = false;
    // The topmost object under the pointer now, and when it came down.
    Ref<SceneObject> hit, pressHit;

    // In the rectangle's own space, which for a canvas is layout units; none when the rectangle is seen edge-on.
    std::optional<Vec2> PositionIn(const Transform& rectangle) const;
    std::optional<Vec2> PressPositionIn(const Transform& rectangle) const;
};

// A component takes part in pointer events by deriving from the interfaces below. An event starts at the topmost
// graphic under the pointer and climbs to the nearest object that handles its kind; all enabled handlers of that
// object get it.
class IPointerHandler {
public:
    // False lets an action climb on as if this component were not there.
    virtual bool Handles(PointerAction) const { return true; }

protected:
    ~IPointerHandler() = default;
};

class IPressHandler : public virtual IPointerHandler {
public:
    virtual void OnPointerDown(const PointerEvent&) {}
    // Another object's drag has taken the press over. The up still follows.
    virtual void OnPressLost(const PointerEvent&) {}
    // Reaches the object that got the down, wherever the pointer is by then.
    virtual void OnPointerUp(const PointerEvent&) {}
};

class IClickHandler : public virtual IPointerHandler {
public:
    // After the up, when press and release meet the same handler and no other object has taken a drag in between.
    virtual void OnPointerClick(const PointerEvent&) = 0;
};

class IDragHandler : public virtual IPointerHandler {
public:
    // A pointer came down that may become a drag, whoever got the press.
    virtual void OnTouched(const PointerEvent&) {}
    virtual void OnBeginDrag(const PointerEvent&) {}
    // In every frame with a movement, the one of OnBeginDrag too.
    virtual void OnDrag(const PointerEvent&) = 0;
    // After the up and the click.
    virtual void OnEndDrag(const PointerEvent&) {}
};

class IWheelHandler : public virtual IPointerHandler {
public:
    virtual void OnWheel(const PointerEvent&) = 0;
};

// Hovering does not climb: it reaches every object from the one under the pointer up to its root.
class IHoverHandler : public virtual IPointerHandler {
public:
    virtual void OnPointerEnter(const PointerEvent&) {}
    virtual void OnPointerExit(const PointerEvent&) {}
};

// A press selects the nearest object with such a handler, or nothing. At most one object is selected.
class IFocusHandler : public virtual IPointerHandler {
public:
    virtual void OnSelect() {}
    // Once a frame while selected, before pointer events: the place to read keys and typed text.
    virtual void OnUpdateSelected() {}
    virtual void OnDeselect() {}
};

} // namespace Engine
