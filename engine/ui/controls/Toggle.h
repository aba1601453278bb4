#pragma once
#include "engine/ui/controls/Control.h"

namespace Engine {

// Of the toggles below this object, at most one is on.
class ToggleGroup : public Component {
public:
    // Whether a click on the toggle that is on turns it off.
    bool AllowSwitchOff = false;

    FIELDS(AllowSwitchOff)
};

// A control that a click turns on and off. It looks selected while it is on.
class Toggle : public Control, public IClickHandler {
public:
    // The toggle that its group turns off reports before the one that is turned on.
    Event<bool> ValueChanged;

    bool IsOn() const { return _isOn; }
    bool Selected() const override { return _isOn; }
    void SetIsOn(bool on) { Set(on, true); }
    // The others of its group are silent too.
    void SetIsOnWithoutNotify(bool on) { Set(on, false); }

    FIELDS_OF(Control, _isOn)

private:
    void OnPointerClick(const PointerEvent&) override;
    void Set(bool on, bool notify);
    Ref<ToggleGroup> Group() const { return Owner()->GetInParents<ToggleGroup>(Search::IncludeInactive); }

    bool _isOn = false;
};

} // namespace Engine
