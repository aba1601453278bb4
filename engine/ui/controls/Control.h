#pragma once
#include "engine/core/Event.h"
#include "engine/scene/Transform.h"
#include "engine/ui/controls/ControlLook.h"
#include "engine/ui/input/PointerHandler.h"

namespace Engine {

// The base of what can be pressed and switched off. It is hit through the graphics on its object and below it, and
// shows its state through the ControlLooks there.
class Control : public Component, public IPressHandler {
public:
    // A control that is not interactable looks off. It still swallows presses.
    bool Interactable() const { return _interactable; }
    void SetInteractable(bool interactable);
    // Whether it answers a finger now: it is enabled and interactable, and so are the canvas groups above it.
    bool Reacts() const;
    // Whether it looks selected.
    virtual bool Selected() const { return false; }

    FIELDS(_interactable)

protected:
    void ShowState();

    void OnEnable() override { ShowState(); }
    void OnDisable() override { SetPressed(false); }
    void OnPointerDown(const PointerEvent&) override { SetPressed(Reacts()); }
    void OnPressLost(const PointerEvent&) override { SetPressed(false); }
    void OnPointerUp(const PointerEvent&) override { SetPressed(false); }

private:
    void SetPressed(bool pressed);

    bool _interactable = true, _pressed = false;
};

} // namespace Engine
