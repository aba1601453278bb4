/*
 * Swaps the material of a particle system or of a renderer, as IsCanvasParticle says, for the
 * language's variant, found by the name of the material it starts with.
 */
#include "foundation/Lang/LanguageParticleMaterial.h"
#include "foundation/Log.h"

namespace AOT::Lang {

void LanguageParticleMaterial::Awake() {
    if (MaterialName.empty() && HasTarget()) {
        auto material = IsCanvasParticle ? Particles()->GetMaterial() : OrOwn(_renderer)->SharedMaterial();
        if (material) MaterialName = material->Name();
    }
    // AssetName doesn't read the key, but the base class follows the language only if there is
    // one.
    SetLangKey(MaterialName);
}

// Also logs the missing target, so each language change without one leaves an error.
bool LanguageParticleMaterial::HasTarget() {
    if (IsCanvasParticle ? bool(Particles()) : bool(OrOwn(_renderer))) return true;
    Log::Error(this, Owner()->Name(), IsCanvasParticle ? "has no ParticleSystem in its parents!" : "has no Renderer!");
    return false;
}

// Neither the language nor translation plays a part here. An empty name is logged, and the base
// class then loads nothing.
std::string LanguageParticleMaterial::AssetName(const std::string&) {
    if (MaterialName.empty()) Log::Error(this, Owner()->Name(), " MaterialName is null!");
    return MaterialName;
}

void LanguageParticleMaterial::Show(const Held<Asset>& asset) {
    if (IsCanvasParticle)
        Particles()->SetMaterial(asset.As<Material>());
    else
        OrOwn(_renderer)->SetSharedMaterial(asset.As<Material>());
}

} // namespace AOT::Lang
