#pragma once
#include "engine/render/meshes/Renderer.h"
#include "foundation/Lang/LanguageAsset.h"

namespace AOT::Lang {

// Puts the language's texture on a renderer's shared material, and so on all that share it.
class LanguageMaterial : public LanguageAsset {
public:
    // The material's property; nothing is set while it is empty.
    std::string TextureID = "_MainTex";

    LanguageMaterial() : LanguageAsset(typeid(Texture)) {}
    Ref<Renderer> GetRenderer() const { return OrOwn(_renderer); }
    void SetRenderer(Ref<Renderer> renderer);

    FIELDS_OF(LanguageAsset, TextureID, _renderer)

private:
    bool HasTarget() override { return bool(GetRenderer()); }
    void Show(const Held<Asset>& asset) override;
    virtual void SetTexture(Renderer& renderer, Held<Texture> texture);

    Ref<Renderer> _renderer;
};

// Sets the language's texture on its own renderer alone.
class LanguageRenderer : public LanguageMaterial {
private:
    void SetTexture(Renderer& renderer, Held<Texture> texture) override;
};

} // namespace AOT::Lang
