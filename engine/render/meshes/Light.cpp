/*
 * Keeps one ambient colour for the whole program, and invalidates the screen when that or a
 * light's intensity is set.
 */
#include "engine/render/meshes/Light.h"
#include "engine/render/Screen.h"
#include "engine/tasks/Frame.h"

namespace Engine {

namespace {

constexpr Color DefaultAmbient{0.5, 0.5, 0.5};

// The first call subscribes the reset, so that happens once. The reset itself does not invalidate
// the screen.
Color& AmbientColor() {
    static Color color = [] {
        frame.At(Stage::Reset).Subscribe([] { AmbientColor() = DefaultAmbient; }).Detach();
        return DefaultAmbient;
    }();
    return color;
}

} // namespace

Color Light::Ambient() { return AmbientColor(); }

void Light::SetAmbient(Color color) {
    AmbientColor() = color;
    Screen::Invalidate();
}

void Light::SetIntensity(float intensity) {
    _intensity = intensity;
    Screen::Invalidate();
}

} // namespace Engine
