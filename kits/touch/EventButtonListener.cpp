/*
 * Keeps one slot of handlers, event data and parameters for each kind of touch event, and calls
 * the handlers of a slot when the element gets that event.
 */
#include "kits/touch/EventButtonListener.h"

namespace Orbel::Kit::OstrelSupport {

EventButtonListener::TouchHandle* EventButtonListener::Find(Kind type) {
    // Null for a value past the last kind, which the setters then ignore.
    return size_t(type) < _handles.size() ? &_handles[size_t(type)] : nullptr;
}

void EventButtonListener::SetEventHandle(Kind type, OnTouchEventHandle handle, TouchParams params) {
    if (TouchHandle* slot = Find(type)) slot->EventHandle.Clear();
    AddEventHandle(type, std::move(handle), std::move(params));
}

void EventButtonListener::AddEventHandle(Kind type, OnTouchEventHandle handle, TouchParams params) {
    TouchHandle* slot = Find(type);
    if (!slot) return;
    // An empty handler adds nothing, yet the parameters below are still replaced.
    if (handle) slot->EventHandle.Subscribe(std::move(handle)).Detach();
    slot->touchHandleData.eventType = type;
    slot->handleParams = std::move(params);
}

void EventButtonListener::RemoveAllHandle() {
    for (auto& slot : _handles) slot.EventHandle.Clear();
}

void EventButtonListener::Forward(Kind type, const PointerEvent& event) {
    TouchHandle& slot = *Find(type);
    slot.touchHandleData.pointerEventData = event;
    // Passes a copy, since a handler may replace the slot's parameters while the others are still
    // being called.
    slot.EventHandle(Owner(), slot.touchHandleData, TouchParams(slot.handleParams));
}

} // namespace Orbel::Kit::OstrelSupport
