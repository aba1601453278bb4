#pragma once
#include "engine/render/Material.h"
#include "engine/scene/Component.h"

namespace Engine {

// Something in space that is drawn with a material, while it is enabled.
class Renderer : public Component {
public:
    // A change of it shows on all that share it.
    const Held<Material>& SharedMaterial() const { return _material; }
    void SetSharedMaterial(Held<Material> material);
    // Makes the material a copy of its own first, unless it is one.
    const Held<Material>& OwnMaterial();

    // Textures that replace the material's for this renderer alone.
    const TextureSlots& PropertyBlock() const { return _block; }
    void SetPropertyBlock(TextureSlots block);

    FIELDS(_material)

private:
    Held<Material> _material;
    TextureSlots _block;
    bool _ownsMaterial = false;
};

} // namespace Engine
