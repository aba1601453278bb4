/*
 * Keeps a value within two limits and shows it as a share of the way between them; a press or a
 * drag goes the other way, from share to value.
 */
#include "engine/ui/controls/Slider.h"
#include <algorithm>
#include <cmath>

namespace Engine {

void Slider::SetValue(float value) {
    float before = _value;
    SetValueWithoutNotify(value);
    if (_value != before) ValueChanged(_value);
}

void Slider::SetValueWithoutNotify(float value) {
    // Rounding comes first, so a fractional limit can itself be the value: with a maximum of 2.5,
    // 2.7 rounds to 3 and ends at 2.5.
    _value = std::max(_minValue, std::min(WholeNumbers ? std::round(value) : value, _maxValue));
    ShowValue();
}

void Slider::SetRange(float min, float max) {
    _minValue = min;
    _maxValue = max;
    SetValue(_value);
}

void Slider::OnEnable() {
    Track::OnEnable();
    SetValueWithoutNotify(_value);
}

void Slider::OnPointerDown(const PointerEvent& event) {
    Track::OnPointerDown(event);
    OnDrag(event);
}

void Slider::OnDrag(const PointerEvent& event) {
    auto share = ShareAt(event, Handle ? Handle : Fill);
    if (share && Reacts()) SetValue(Lerp(_minValue, _maxValue, *share));
}

void Slider::ShowValue() {
    float share = _maxValue > _minValue ? (_value - _minValue) / (_maxValue - _minValue) : 0;
    if (Handle) Span(*Handle, share, share);
    if (Fill) Span(*Fill, 0, share);
    if (FillImage) FillImage->SetFillAmount(share);
}

} // namespace Engine
