#pragma once
#include "engine/render/Texture.h"

namespace Engine {

class Typeface;

// Glyphs as textures, made on first use. Outlines become distance fields on shared pages, so that one picture serves
// every size, scale and display.
namespace GlyphAtlas {

struct Picture {
    // Absent for a blank glyph.
    Held<Texture> texture;
    Rect uv;
    // In ems, from the pen on the baseline.
    Rect area;
};

// A regular face is thickened for `bold`. `fontSize` only chooses how fine the picture is.
Picture Find(Typeface& face, uint32_t glyph, float fontSize, bool bold);
// Forgets all pictures. Those that are out keep their textures.
void Clear();

} // namespace GlyphAtlas

} // namespace Engine
