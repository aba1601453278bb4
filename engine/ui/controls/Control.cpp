/*
 * Keeps a control's pressed and interactable flags, and passes them on to its looks when one
 * changes.
 */
#include "engine/ui/controls/Control.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Engine {

void Control::SetInteractable(bool interactable) {
    if (std::exchange(_interactable, interactable) != interactable) ShowState();
}

bool Control::Reacts() const { return _interactable && ActiveAndEnabled() && CanvasGroup::AllowsInteraction(*Owner()); }

// A held control that is switched off looks up but keeps _pressed, so switching it on again before
// the release shows it down.
void Control::ShowState() { ControlLook::ShowAll(*Owner(), {_pressed && _interactable, Selected(), !_interactable}); }

void Control::SetPressed(bool pressed) {
    if (std::exchange(_pressed, pressed) != pressed) ShowState();
}

} // namespace Engine
