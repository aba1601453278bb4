/*
 * Writes the loaded texture either into the shared material or into one renderer's property block;
 * Show is common to both, and the virtual SetTexture decides.
 */
#include "foundation/Lang/LanguageMaterial.h"

namespace AOT::Lang {

void LanguageMaterial::SetRenderer(Ref<Renderer> renderer) {
    // The new renderer needs the texture although its address stays the same.
    if (renderer != _renderer) ForgetAsset();
    // Stores the renderer and, while the component runs, loads for the current language again.
    Change(_renderer, renderer);
}

void LanguageMaterial::Show(const Held<Asset>& asset) {
    if (!TextureID.empty()) SetTexture(*GetRenderer(), asset.As<Texture>());
}

void LanguageMaterial::SetTexture(Renderer& renderer, Held<Texture> texture) {
    renderer.SharedMaterial()->SetTexture(TextureID, std::move(texture));
}

void LanguageRenderer::SetTexture(Renderer& renderer, Held<Texture> texture) {
    // Works on a copy of the whole block, so the renderer's other properties survive when it is
    // set again.
    auto block = renderer.PropertyBlock();
    block[TextureID] = std::move(texture);
    renderer.SetPropertyBlock(std::move(block));
}

} // namespace AOT::Lang
