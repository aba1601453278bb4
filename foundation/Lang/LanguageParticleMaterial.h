#pragma once
#include "engine/render/meshes/Renderer.h"
#include "engine/ui/graphics/ParticleSystem.h"
#include "foundation/Lang/LanguageAsset.h"

namespace AOT::Lang {

// Gives particles the language's variant of their material.
class LanguageParticleMaterial : public LanguageAsset {
public:
    // Serves as the key. Left empty, it is the name of the material that the particles wake up with.
    std::string MaterialName;
    // Whether they are the particle system at or above this object, or else a renderer's.
    bool IsCanvasParticle = true;

    LanguageParticleMaterial() : LanguageAsset(typeid(Material)) {}

    FIELDS_OF(LanguageAsset, MaterialName, IsCanvasParticle, _renderer)

private:
    void Awake() override;
    bool HasTarget() override;
    std::string AssetName(const std::string& language) override;
    void Show(const Held<Asset>& asset) override;
    Ref<ParticleSystem> Particles() const { return Owner()->GetInParents<ParticleSystem>(Search::IncludeInactive); }

    Ref<Renderer> _renderer;
};

} // namespace AOT::Lang
