#include "engine/ui/controls/Toggle.h"

namespace Engine {

void Toggle::OnPointerClick(const PointerEvent&) {
    auto group = Group();
    bool staysOn = _isOn && group && !group->AllowSwitchOff;
    if (Reacts() && !staysOn) SetIsOn(!_isOn);
}

void Toggle::Set(bool on, bool notify) {
    if (std::exchange(_isOn, on) == on) return;
    ShowState();
    if (auto group = Group(); on && group) {
        for (auto& other : group->Owner()->GetAllInChildren<Toggle>(Search::IncludeInactive))
            if (other && other.Get() != this && other->Group() == group) other->Set(false, notify);
    }
    // A handler of one of the others may have turned this one off again.
    if (notify && _isOn == on) ValueChanged(on);
}

} // namespace Engine
