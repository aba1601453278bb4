#pragma once
#include "engine/core/Color.h"
#include "engine/scene/Component.h"

namespace Engine {

// A sun that shines along its z axis. The first enabled one in the scene lights the meshes.
class Light : public Component {
public:
    // The light that comes from all sides. It is forgotten at shutdown.
    static Color Ambient();
    static void SetAmbient(Color color);

    Color GetColor() const { return _color; }
    float Intensity() const { return _intensity; }
    void SetIntensity(float intensity);

    FIELDS(_color, _intensity)

private:
    Color _color;
    float _intensity = 1;
};

} // namespace Engine
