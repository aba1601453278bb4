#pragma once
#include "engine/core/Color.h"
#include <vector>

namespace Engine {

struct FontStyle {
    bool bold = false, italic = false, underline = false;
    FIELDS(bold, italic, underline)
};

struct CharacterStyle {
    float size = 0;
    FontStyle font;
    // None for the text's own.
    std::optional<Color> color;

    bool operator==(const CharacterStyle&) const = default;
};

// A text without its tags: one entry for each code point, sprite and gap.
struct RichText {
    static constexpr char32_t SpriteCode = U'\uFFFC';

    struct Character {
        char32_t code;
        CharacterStyle style;
        // For a sprite tag, its place in `spriteNames`.
        int sprite = -1;
        // For a space tag, its width.
        std::optional<float> gap;
    };

    std::vector<Character> characters;
    std::vector<std::string> spriteNames;

    static RichText Plain(std::string_view text, const CharacterStyle& base);
    // Knows <b>, <i>, <u>, <color=#RRGGBB[AA]>, <color=red>, <size=36>, <size=+4> and <size=80%> with their closing
    // tags, and <br>, <lt> for <, <space=12> and <sprite name=X>. Values may be quoted. Anything else stays as it
    // stands.
    static RichText Parse(std::string_view text, const CharacterStyle& base);
    // For what others have written, when it is to stand among tags: its own show as they stand.
    static std::string Escape(std::string_view text);
};

} // namespace Engine
