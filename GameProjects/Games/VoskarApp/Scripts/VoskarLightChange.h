#pragma once
#include "VoskarApp/Scripts/VoskarModule.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/text/Text.h"

namespace Voskar {

// Two sliders for tuning: the ambient grey, and the intensity of the scene's object "Light", shown in
// hundredths.
class VoskarLightChange : public Component {
public:
    Ref<Slider> ambientLightSlider, lightSlider;
    Ref<Text> ambientLightText, lightText;
    FIELDS(ambientLightSlider, ambientLightText, lightSlider, lightText)

    // From 0 to 255.
    void OnAmbientChange(float value);
    void OnLightChange(float value);

private:
    void Start() override;
    void ShowValues();
};

} // namespace Voskar
