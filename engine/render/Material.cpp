/*
 * Holds one vector for each property of a shader, at the index that IndexOf finds for its name.
 * Floats, colours and keywords pass through GetVector and SetVector, which deal with unknown
 * names. Textures lie apart in a map by name, which is not checked against the shader.
 */
#include "engine/render/Material.h"
#include "engine/core/Format.h"
#include "engine/render/Screen.h"
#include "engine/render/gpu/Shader.h"

namespace Engine {

Material::Material(const Shader& shader) : _shader(&shader) {
    SetName(std::string(shader.name));
    for (auto& property : shader.properties) _values.push_back(property.initial);
}

Held<Material> Material::Create(std::string_view shader) {
    auto* found = Shader::Find(shader);
    if (!found) throw Error(Format("There is no shader '{}'", shader));
    return Held<Material>(new Material(*found));
}

bool Material::HasShader(std::string_view shader) { return Shader::Find(shader); }

// The copy gets its own values, but its slots hold the same textures.
Held<Material> Material::Copy() const { return std::make_shared<Material>(*this); }

std::string_view Material::ShaderName() const { return _shader->name; }

bool Material::Has(std::string_view property) const { return _shader->IndexOf(property).has_value(); }

Vec4 Material::GetVector(std::string_view property) const {
    auto index = _shader->IndexOf(property);
    return index ? _values[*index] : Vec4{};
}

void Material::SetVector(std::string_view property, Vec4 value) {
    auto index = _shader->IndexOf(property);
    // An equal value does not invalidate the screen, so a setter that is called every frame with
    // the same value causes no drawing.
    if (!index || _values[*index] == value) return;
    _values[*index] = value;
    Screen::Invalidate();
}

Color Material::GetColor(std::string_view property) const {
    auto [r, g, b, a] = GetVector(property);
    return {r, g, b, a};
}

Held<Texture> Material::GetTexture(std::string_view property) const { return _textures.ValueOr(property); }

void Material::SetTexture(std::string_view property, Held<Texture> texture) {
    _textures[std::string(property)] = std::move(texture);
    Screen::Invalidate();
}

} // namespace Engine
