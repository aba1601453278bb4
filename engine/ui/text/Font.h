#pragma once
#include "engine/core/Enum.h"
#include "engine/core/Shared.h"

namespace Engine {

class SpriteAsset;
class Typeface;

ENUM(FontWeight, Regular, Bold)

// The look of a text's characters. What a font lacks comes from TextSettings' fallback fonts, then from the system's.
class Font : public Asset {
public:
    // The system's Noto Sans CJK, with the forms of TextSettings' language. A text without a font has the regular one.
    static Held<Font> System(FontWeight weight = FontWeight::Regular);
    // TrueType or OpenType; raises an Error for anything else. Any thread may call it.
    static Held<Font> FromBytes(std::string_view bytes);
    // A bitmap font, for numbers: the entries that stand for a character, tinted by the text's colour.
    static Held<Font> FromSprites(Held<SpriteAsset> sprites);

    // Null for a bitmap font, and for a system font that is not installed. It may be a regular face although a bold one
    // was asked for.
    Typeface* Face(bool bold) const;
    bool IsBold() const { return _weight == FontWeight::Bold; }
    // Absent unless it is a bitmap font.
    const Held<SpriteAsset>& Sprites() const { return _sprites; }

private:
    Font() = default;

    FontWeight _weight = FontWeight::Regular;
    std::shared_ptr<Typeface> _face;
    Held<SpriteAsset> _sprites;
};

} // namespace Engine
