#pragma once
#include "engine/ui/controls/Track.h"

namespace Engine {

// A handle whose length and place show which part of something is in view. A scroll view's vertical one runs from
// bottom to top.
class Scrollbar : public Track {
public:
    Event<float> ValueChanged;

    // Value and size go from 0 to 1. The size is the handle's share of the track.
    float Value() const { return _value; }
    void SetValue(float value);
    void SetValueWithoutNotify(float value);
    float Size() const { return _size; }
    void SetSize(float size);

    FIELDS_OF(Track, _value, _size)

private:
    void OnEnable() override;
    void OnPointerDown(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void ShowValue();
    float HandleStart() const { return _value * (1 - _size); }

    float _value = 0, _size = 0.2f;
    // How far from its start the finger holds the handle.
    float _grip = 0;
};

} // namespace Engine
