/*
 * Keeps a handle's place and a value from 0 to 1 in step, whichever of the two moves the other.
 */
#include "engine/ui/controls/Scrollbar.h"

namespace Engine {

void Scrollbar::SetValue(float value) {
    float before = _value;
    SetValueWithoutNotify(value);
    if (_value != before) ValueChanged(_value);
}

void Scrollbar::SetValueWithoutNotify(float value) {
    _value = Clamp01(value);
    ShowValue();
}

void Scrollbar::SetSize(float size) {
    _size = Clamp01(size);
    ShowValue();
}

void Scrollbar::OnEnable() {
    Track::OnEnable();
    ShowValue();
}

void Scrollbar::OnPointerDown(const PointerEvent& event) {
    Track::OnPointerDown(event);
    auto share = ShareAt(event, Handle);
    if (!share) return;
    _grip = *share - HandleStart();
    if (_grip >= 0 && _grip <= _size) return;
    // A press beside the handle centres it there: with size 0.2 and a press at 0.7, the value
    // becomes (0.7 - 0.1) / 0.8 = 0.75.
    _grip = _size / 2;
    OnDrag(event);
}

void Scrollbar::OnDrag(const PointerEvent& event) {
    auto share = ShareAt(event, Handle);
    if (share && _size < 1 && Reacts()) SetValue((*share - _grip) / (1 - _size));
}

void Scrollbar::ShowValue() {
    if (Handle) Span(*Handle, HandleStart(), HandleStart() + _size);
}

} // namespace Engine
