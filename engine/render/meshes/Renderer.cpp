/*
 * Holds what a renderer is drawn with and asks for a new picture when it is replaced.
 */
#include "engine/render/meshes/Renderer.h"
#include "engine/render/Screen.h"

namespace Engine {

void Renderer::SetSharedMaterial(Held<Material> material) {
    _material = std::move(material);
    _ownsMaterial = false;
    Screen::Invalidate();
}

const Held<Material>& Renderer::OwnMaterial() {
    // Only the first call after SetSharedMaterial copies; later ones answer the same material.
    if (!std::exchange(_ownsMaterial, true)) _material = _material ? _material->Copy() : Material::Create(Shaders::Lit);
    return _material;
}

void Renderer::SetPropertyBlock(TextureSlots block) {
    _block = std::move(block);
    Screen::Invalidate();
}

} // namespace Engine
