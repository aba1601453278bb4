/*
 * Lets two sliders tune the ambient grey and the scene light while the scene runs. Start
 * subscribes, sets the sliders from the current light and then writes both texts, so they are
 * filled even if no change was raised.
 */
#include "VoskarApp/Scripts/VoskarLightChange.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/render/meshes/Light.h"
#include "engine/scene/Scenes.h"

namespace Voskar {
namespace {
// Looked up at each use; the scene must contain an object "Light" with that component.
Ref<Light> SceneLight() { return Scenes::FindObject("Light")->Get<Light>(); }
} // namespace

void VoskarLightChange::Start() {
    Keep(ambientLightSlider->ValueChanged.Subscribe([this](float value) { OnAmbientChange(value); }));
    Keep(lightSlider->ValueChanged.Subscribe([this](float value) { OnLightChange(value); }));
    ambientLightSlider->SetValue(RoundToEven(Light::Ambient().r * 255));
    lightSlider->SetValue(SceneLight()->Intensity());
    ShowValues();
}

void VoskarLightChange::OnAmbientChange(float value) {
    ShowValues();
    // Rounded to a whole step first: 127.6 becomes 128, and 128 / 255 is about 0.502.
    float grey = uint8_t(int(RoundToEven(value))) / 255.f;
    Light::SetAmbient({grey, grey, grey, 1});
}

void VoskarLightChange::OnLightChange(float value) {
    ShowValues();
    SceneLight()->SetIntensity(value);
}

void VoskarLightChange::ShowValues() {
    ambientLightText->SetText(Format("{}", ambientLightSlider->Value()));
    lightText->SetText(Format("{}", float(RoundToEven(lightSlider->Value(), 2))));
}

} // namespace Voskar
