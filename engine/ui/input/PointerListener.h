/*
 * Turns the virtual calls of the pointer interfaces into events that other code can subscribe to.
 * There is one event for each action, in an array indexed by the action's value. Pointers asks
 * Handles first and then calls the matching override, which passes the pointer event on to the
 * subscribers.
 */
#pragma once
#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "engine/ui/input/PointerHandler.h"

namespace Engine {

// Pointer events of any object, for code that is no component of it:
//     Keep(mask->GetOrAdd<PointerListener>()->On(PointerAction::Click).Subscribe(...));
// Actions that nobody listens to climb on to the ancestors.
class PointerListener : public Component,
                        public IPressHandler,
                        public IClickHandler,
                        public IDragHandler,
                        public IWheelHandler,
                        public IHoverHandler,
                        public IFocusHandler {
public:
    // The actions of selection come with an empty event.
    Event<const PointerEvent&>& On(PointerAction action) { return _events.at(size_t(action)); }

    // Pointers asks this when it looks for a handler and again before it calls one, so an action
    // whose last subscriber has gone stops arriving here, even in the middle of a press.
    bool Handles(PointerAction action) const override { return _events.at(size_t(action)).Count() > 0; }

private:
    using enum PointerAction;

    void OnPointerDown(const PointerEvent& event) override { On(Down)(event); }
    void OnPressLost(const PointerEvent& event) override { On(PressLost)(event); }
    void OnPointerUp(const PointerEvent& event) override { On(Up)(event); }
    void OnPointerClick(const PointerEvent& event) override { On(Click)(event); }
    void OnTouched(const PointerEvent& event) override { On(Touched)(event); }
    void OnBeginDrag(const PointerEvent& event) override { On(BeginDrag)(event); }
    void OnDrag(const PointerEvent& event) override { On(Drag)(event); }
    void OnEndDrag(const PointerEvent& event) override { On(EndDrag)(event); }
    void OnWheel(const PointerEvent& event) override { On(Wheel)(event); }
    void OnPointerEnter(const PointerEvent& event) override { On(Enter)(event); }
    void OnPointerExit(const PointerEvent& event) override { On(Exit)(event); }
    void OnSelect() override { On(Select)({}); }
    void OnUpdateSelected() override { On(UpdateSelected)({}); }
    void OnDeselect() override { On(Deselect)({}); }

    // Sized by the last action, which gives 14 places. An action added after Deselect would lie
    // outside, and at() would throw.
    std::array<Event<const PointerEvent&>, size_t(Deselect) + 1> _events;
};

} // namespace Engine
