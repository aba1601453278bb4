#pragma once
#include "engine/render/Material.h"
#include "engine/render/gpu/Shader.h"

namespace Engine {

// A shader compiled on the device. Its setters need it to be in use, and ignore a uniform that it does not read.
class Program {
public:
    // The texture units of the samplers.
    enum Unit { PictureUnit, MaskUnit, BackdropUnit, EmissionUnit };
    // How a shader reads its pictures. Reading none makes a plain colour three times cheaper to draw in software.
    enum class Reading { Colors, Distances, Nothing };

    // Compiles it the first time. A masked program multiplies by the alpha of the texture in MaskUnit.
    static Program& Use(const Shader& shader, bool masked = false, Reading reading = Reading::Colors);

    void Set(const char* uniform, Vec2 value);
    void Set(const char* uniform, Vec4 value);
    void Set(const char* uniform, const Matrix& value);
    // The material's values, and its main texture if it has one; else `picture`, or plain white for none.
    void Apply(const Material* material, Texture* picture);

private:
    Program(const Shader& shader, bool masked, Reading reading);
    int Location(const char* uniform);

    unsigned _handle;
    OrderedMap<std::string_view, int> _locations;
};

} // namespace Engine
