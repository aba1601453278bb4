#pragma once
#include "engine/assets/layouts/Scope.h"
#include "engine/render/Material.h"
#include "engine/ui/text/Font.h"

// Assets that are written like one element of a layout. Errors gather in the scope; some leave the result empty.
namespace Engine::Layouts {

// <Material shader="UI/Grey" _Gamma="0.8"/>: values are numbers, colours or the addresses of textures.
Held<Material> BuildMaterial(const Source& source, Scope& scope);
// <Font weight="bold"/> is the system's; <Font sprites="ScoreDigits"/> a bitmap font.
Held<Font> BuildFont(const Source& source, Scope& scope);
// A new asset of a class that lists its FIELDS.
Held<Asset> BuildWithFields(const TypeInfo& type, const Source& source, Scope& scope);

} // namespace Engine::Layouts
