#pragma once
#include "engine/ui/controls/Control.h"

namespace Engine {

// Lets layouts bind buttons to a method by its name: Declare<HelpPanel>(Operation("Close", &HelpPanel::Close)).
struct Operation {
    template <class T>
    Operation(std::string name, void (T::*method)())
        : name(std::move(name)), run([method](Component& target) { (dynamic_cast<T&>(target).*method)(); }) {}

    std::string name;
    std::function<void(Component&)> run;
};

class Button : public Control, public IClickHandler {
public:
    Event<> Clicked;
    // The name of an Operation that a click runs before Clicked, on the nearest component that declares it: on this
    // object or above it.
    std::string OnClick;
    // Raises an Error when nothing declares it.
    std::function<void()> BoundOperation() const;

    // What a finger's click does: nothing unless the button reacts.
    void Click();
    // For a look that is selected or armed.
    bool Selected() const override { return _selected; }
    void SetSelected(bool selected);

    FIELDS_OF(Control, OnClick, _selected)

private:
    void OnPointerClick(const PointerEvent&) override { Click(); }

    bool _selected = false;
};

} // namespace Engine
