/*
 * Turns a click into an optional operation, found by its name, and then the Clicked event. The
 * search starts at the button's own object and climbs through its parents, asking the type
 * registry about each component, so the nearest declaration wins.
 */
#include "engine/ui/controls/Button.h"
#include "engine/core/Format.h"
#include "engine/core/TypeRegistry.h"

namespace Engine {

namespace {

const Operation* FindOperation(const Component& component, std::string_view name) {
    auto* declared = TypeRegistry::Find(typeid(component));
    if (!declared) return nullptr;
    for (auto& declaration : declared->declarations) {
        auto* operation = std::any_cast<Operation>(&declaration);
        if (operation && operation->name == name) return operation;
    }
    return nullptr;
}

} // namespace

void Button::Click() {
    if (!Reacts()) return;
    // The name is looked up anew at each click. When nothing declares it, Guard logs the Error and
    // Clicked is still raised.
    if (!OnClick.empty()) Guard([this] { BoundOperation()(); });
    Clicked();
}

void Button::SetSelected(bool selected) {
    _selected = selected;
    ShowState();
}

std::function<void()> Button::BoundOperation() const {
    for (auto object = Owner(); object; object = object->Parent()) {
        for (auto& component : object->GetAll<Component>())
            if (auto* operation = FindOperation(*component, OnClick)) return [=] { operation->run(*component); };
    }
    throw Error(Format("Nothing above the button {} declares the operation \"{}\"", Owner()->Path(), OnClick));
}

} // namespace Engine
