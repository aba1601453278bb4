#pragma once
#include "engine/assets/layouts/Scope.h"
#include "engine/render/Material.h"

namespace Engine::Layouts {

// From <Material shader="UI/Grey" _Gamma="0.8"/>: values are numbers, colours or the addresses of textures.
// Errors gather in the scope; empty when there is no such shader.
Held<Material> BuildMaterial(const Source& source, Scope& scope);

} // namespace Engine::Layouts
