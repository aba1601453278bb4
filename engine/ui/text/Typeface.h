#pragma once
#include "engine/media/Bitmap.h"
#include "engine/ui/text/DistanceField.h"
#include <memory>
#include <string>
#include <unordered_map>

namespace Engine {

// One face of a font file: its glyphs, and how they join. Lengths are in ems unless said otherwise.
class Typeface {
public:
    struct ShapedGlyph {
        uint32_t id;
        // The first of the code points that it stands for.
        int index;
        float advance;
        Vec2 offset;
    };

    struct ColorGlyph {
        Bitmap bitmap;
        // From the pen on the baseline.
        Rect area;
    };

    // What is no font raises an Error. Of a collection, the first face whose family name ends so is taken.
    static std::shared_ptr<Typeface> FromBytes(std::string_view bytes, std::string_view familyEnding = {});
    static std::shared_ptr<Typeface> FromFile(const std::string& path, std::string_view familyEnding = {});
    ~Typeface();

    // Never the same for two typefaces.
    int Id() const { return _id; }
    bool IsBold() const;
    // Its glyphs are pictures, not outlines.
    bool IsColored() const;
    bool Has(char32_t code) const;

    // A text of one script, with kerning and without Latin ligatures. The glyphs come from left to right whichever way
    // it is read, and last until the next call.
    std::span<const ShapedGlyph> Shape(std::u32string_view text, bool rightToLeft = false);

    // Outline, in pixels, and picture are empty for a glyph that is blank or damaged.
    std::vector<Edge> Outline(uint32_t glyph, float pixelsPerEm);
    ColorGlyph Picture(uint32_t glyph);

private:
    struct Handles;
    // What a character looks like by itself. The glyph is 0 where the typeface has none.
    struct Letter {
        uint32_t glyph = 0;
        float advance = 0;
    };

    Typeface(std::unique_ptr<Handles> handles, std::string_view familyEnding);

    const Letter& LetterOf(char32_t code) const;
    bool StandAlone(std::u32string_view text) const;

    std::unique_ptr<Handles> _handles;
    mutable std::unordered_map<char32_t, Letter> _letters;
    std::vector<ShapedGlyph> _shaped;
    int _id;
};

} // namespace Engine
