/*
 * Makes fonts of three kinds, told apart by whether they hold a typeface, sprites or neither.
 */
#include "engine/ui/text/Font.h"
#include "engine/ui/text/SystemFonts.h"

namespace Engine {

Held<Font> Font::System(FontWeight weight) {
    Held<Font> font(new Font);
    font->_weight = weight;
    return font;
}

Held<Font> Font::FromBytes(std::string_view bytes) {
    Held<Font> font(new Font);
    font->_face = Typeface::FromBytes(bytes);
    font->_weight = font->_face->IsBold() ? FontWeight::Bold : FontWeight::Regular;
    return font;
}

Held<Font> Font::FromSprites(Held<SpriteAsset> sprites) {
    Held<Font> font(new Font);
    font->_sprites = std::move(sprites);
    return font;
}

// Sprites without a face give null here. A font with neither asks the system, for bold if the
// caller or its own weight wants it.
Typeface* Font::Face(bool bold) const { return _face || _sprites ? _face.get() : SystemFonts::Sans(bold || IsBold()); }

} // namespace Engine
