#pragma once
#include "engine/core/Color.h"
#include "engine/core/OrderedMap.h"
#include "engine/render/Shaders.h"
#include "engine/render/Texture.h"

namespace Engine {

struct Shader;

// Textures by the name of their property.
using TextureSlots = OrderedMap<std::string, Held<Texture>>;

// A shader and the values of its properties. A change shows on all that share the material: Copy gives one's own.
// A property that the shader lacks reads as zero, and setting it does nothing.
class Material : public Asset {
public:
    // The texture that takes the place of a graphic's own.
    static constexpr std::string_view MainTexture = "_MainTex";

    // Raises an Error for a name that Shaders.h does not have.
    static Held<Material> Create(std::string_view shader);
    static bool HasShader(std::string_view shader);
    Held<Material> Copy() const;

    const Shader& GetShader() const { return *_shader; }
    std::string_view ShaderName() const;
    bool Has(std::string_view property) const;

    float GetFloat(std::string_view property) const { return GetVector(property).x; }
    void SetFloat(std::string_view property, float value) { SetVector(property, {value}); }
    Vec4 GetVector(std::string_view property) const;
    void SetVector(std::string_view property, Vec4 value);
    Color GetColor(std::string_view property) const;
    void SetColor(std::string_view property, Color value) { SetVector(property, {value.r, value.g, value.b, value.a}); }
    bool HasKeyword(std::string_view keyword) const { return GetFloat(keyword) != 0; }
    void SetKeyword(std::string_view keyword, bool on) { SetFloat(keyword, on); }
    Held<Texture> GetTexture(std::string_view property) const;
    void SetTexture(std::string_view property, Held<Texture> texture);

private:
    friend class Program;
    explicit Material(const Shader& shader);

    const Shader* _shader;
    // In the order of the shader's properties.
    std::vector<Vec4> _values;
    TextureSlots _textures;
};

} // namespace Engine
