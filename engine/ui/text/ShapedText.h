#pragma once
#include "engine/ui/text/Font.h"
#include "engine/ui/text/RichText.h"
#include "engine/ui/text/SpriteAsset.h"

namespace Engine {

// A text as one endless line of glyphs, each from the first font that has it. Lengths are layout units at the full font
// size. It borrows its typefaces: it is out of date once its font or TextSettings change.
struct ShapedText {
    // Capitals, digits and ideographs look centred on a line this far above their baseline, in ems.
    static constexpr float MiddleHeight = 0.36f;

    struct Options {
        Held<Font> font;
        Held<SpriteAsset> sprites;
        float characterSpacing = 0, wordSpacing = 0;
    };

    // What a reader takes for one character.
    struct Character {
        // Its first code point, and that one's place in the text without tags.
        char32_t code;
        int codeIndex;
        CharacterStyle style;
        float advance = 0;
        bool canBeginLine = false;
    };

    // Either a typeface's glyph or a sprite.
    struct Glyph {
        int character;
        // From the character's pen to the glyph's, or to the sprite's lower left corner.
        Vec2 offset;
        Typeface* face = nullptr;
        uint32_t id = 0;
        Held<Sprite> sprite;
        Vec2 spriteSize;
        // Emoji and the sprites of tags keep their own colours.
        bool tinted = true;
    };

    std::vector<Character> characters;
    // In the order of their characters.
    std::vector<Glyph> glyphs;
    // Part of every advance, but not of a line's width at its end.
    float characterSpacing = 0;

    static ShapedText Shape(const RichText& text, const Options& options);
};

} // namespace Engine
