#pragma once
#include "engine/ui/controls/Track.h"
#include "engine/ui/graphics/Image.h"

namespace Engine {

// A number between two limits, to choose or, when it is not interactable, to show.
class Slider : public Track {
public:
    Event<float> ValueChanged;
    // It is stretched from its parent's edge to the value.
    Ref<Transform> Fill;
    // Another way to show the value: this image keeps its size, and is cut off there.
    Ref<Image> FillImage;
    bool WholeNumbers = false;

    float Value() const { return _value; }
    // The value stays within the limits.
    void SetValue(float value);
    void SetValueWithoutNotify(float value);
    float MinValue() const { return _minValue; }
    float MaxValue() const { return _maxValue; }
    void SetRange(float min, float max);

    FIELDS_OF(Track, Fill, FillImage, WholeNumbers, _minValue, _maxValue, _value)

private:
    void OnEnable() override;
    void OnPointerDown(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void ShowValue();

    float _minValue = 0, _maxValue = 1, _value = 0;
};

} // namespace Engine
