/*
 * Turns shaped characters into quads and carets within the text's rectangle. Place picks a scale,
 * breaks the text into lines for it, cuts what does not fit, and then has a Pen write each line
 * from left to right. Lines and glyphs are measured at the full font size; the scale comes in only
 * where they become positions. The rectangle's y axis points up, so lines go down by subtraction.
 */
#include "engine/ui/text/GlyphAtlas.h"
#include "engine/ui/text/ReadingOrder.h"
#include "engine/ui/text/Text.h"
#include "engine/ui/text/TextLines.h"
#include "engine/ui/text/Unicode.h"
#include <algorithm>

namespace Engine {

namespace {

constexpr float ItalicSlant = 0.2f;
// In ems, from the baseline.
constexpr float UnderlineBottom = -0.19f, UnderlineThickness = 0.06f;

// Writes characters along a baseline, as quads.
struct Pen {
    std::vector<TextQuad>& quads;
    float scale;
    // On the baseline, in the text's own space and already scaled, unlike the glyph offsets and
    // advances, which are scaled when they are added.
    Vec2 position;

    // `owner` is the number that its quads get.
    void Write(const ShapedText& text, int index, int owner) {
        // The search below relies on the glyphs being sorted by character. A character may have
        // several glyphs, or none.
        const ShapedText::Character& character = text.characters[index];
        for (auto& glyph : std::ranges::equal_range(text.glyphs, index, {}, &ShapedText::Glyph::character))
            WriteGlyph(glyph, character.style, owner);
        if (float em = character.style.size; character.style.font.underline) {
            Rect bar{0, UnderlineBottom * em, character.advance, UnderlineThickness * em};
            quads.push_back({.corners = Corners(bar, 0), .character = owner, .color = character.style.color});
        }
        position.x += character.advance * scale;
    }

    void WriteGlyph(const ShapedText::Glyph& glyph, const CharacterStyle& style, int owner) {
        std::optional<Color> color = style.color;
        // Keeps the picture's own colours and takes over only the alpha of a colour tag.
        if (!glyph.tinted) color = Color{.a = color ? color->a : 1};
        float slant = style.font.italic ? ItalicSlant : 0;
        if (glyph.sprite) {
            Rect area = Rect::Between(glyph.offset, glyph.offset + glyph.spriteSize);
            quads.push_back(
                {Corners(area, slant), owner, glyph.sprite->GetTexture(), glyph.sprite->Uv(), color, glyph.tinted});
        } else if (auto picture = GlyphAtlas::Find(*glyph.face, glyph.id, style.size, style.font.bold);
                   picture.texture) {
            Rect area = Rect::Between(glyph.offset + picture.area.Min() * style.size,
                                      glyph.offset + picture.area.Max() * style.size);
            quads.push_back({Corners(area, slant), owner, std::move(picture.texture), picture.uv, color, glyph.tinted});
        }
    }

    std::array<Vec2, 4> Corners(Rect area, float slant) const {
        // Slants around the baseline: at a slant of 0.2 a point 20 units up moves 4 to the right,
        // and one below the baseline moves left.
        auto corner = [&](float x, float y) { return position + Vec2{x + y * slant, y} * scale; };
        Vec2 min = area.Min(), max = area.Max();
        return {corner(min.x, min.y), corner(min.x, max.y), corner(max.x, max.y), corner(max.x, min.y)};
    }

    Rect Caret(float fontSize) const {
        float height = fontSize * scale;
        // Puts the caret's centre at MiddleHeight above the baseline, the same point that Place
        // puts in the middle of a line.
        return {position.x, position.y + (ShapedText::MiddleHeight - 0.5f) * height, 0, height};
    }
};

// The font's own ellipsis floats in the middle of the line, which suits only Chinese and Japanese.
std::string_view EllipsisFor(const ShapedText& text) {
    return std::ranges::any_of(text.characters, Unicode::IsChineseOrJapanese, &ShapedText::Character::code) ? "…"
                                                                                                            : "...";
}

// How much of the free room lies to the left of a text, and above it.
Vec2 FreeShare(TextAlignment alignment) { return {int(alignment) % 3 * 0.5f, int(alignment) / 3 * 0.5f}; }

} // namespace

// Reads _shaped directly, so Shaped has to be called first, as Place does.
float Text::ChooseScale(Vec2 room) {
    if (!_autoSize || room.x <= 0 || _fontSize <= 0) return 1;
    // Capped at 1, so that a minimum above the font size never enlarges the text.
    float smallest = std::min(MinFontSize() / _fontSize, 1.f), largest = 1;
    TextLines unwrapped = BreakLines(*_shaped, 0);
    // Six characters of 20 units in a width of 100 give 100 / 120 = 0.83. With the usual minimum
    // of 0.8 they stay on one line.
    float narrowed = std::min(room.x / std::max(unwrapped.Width(), 1.f), 1.f);
    if (narrowed >= smallest && unwrapped.Fit(room / narrowed)) return narrowed;

    // Breaks the text again for each try, since a smaller scale gets more characters into a line.
    auto fits = [&](float scale) { return BreakLines(*_shaped, room.x, scale).Fit(room / scale); };
    if (fits(largest)) return largest;
    // Halves the range between a scale that is too large and the minimum, which is not tested
    // itself: it is the answer if nothing larger fits. From 0.8 to 1 this takes six steps.
    while (largest - smallest > 0.005f) {
        float middle = (smallest + largest) / 2;
        (fits(middle) ? smallest : largest) = middle;
    }
    return smallest;
}

void Text::Place() {
    const ShapedText& text = Shaped();
    Rect area = LocalRect();
    // Shaped must run before this, because it empties _placedIn when it shapes anew. Otherwise
    // changed characters would keep their old quads.
    if (std::exchange(_placedIn, area) == area) return;

    float scale = ChooseScale(area.Size());
    TextLines lines = BreakLines(text, area.width, scale);
    ShapedText ellipsis;
    if (_overflow != TextOverflow::Overflow && area.width > 0 && !lines.Fit(area.Size() / scale)) {
        if (_overflow == TextOverflow::Ellipsis) ellipsis = Shape(EllipsisFor(text));
        // When truncating, the ellipsis is an empty text of width 0, so the lines are cut without
        // reserving space.
        lines.Cut(area.Size() / scale, BreakLines(ellipsis, 0).Width());
    }

    Vec2 share = FreeShare(_align);
    float height = text.characters.empty() ? _fontSize * TextLines::LineHeight : lines.Height();
    // In a rectangle 100 high, a single line of 26 that is centred vertically begins (100 - 26) *
    // 0.5 = 37 below the upper edge.
    float top = area.Max().y - (area.height - height * scale) * share.y;
    Pen pen{_quads, scale};
    auto beginLine = [&](const TextLines::Line& line) {
        pen.position = {area.x + (area.width - line.width * scale) * share.x,
                        top - (line.Height() / 2 + line.fontSize * ShapedText::MiddleHeight) * scale};
        // Moves on to the next line, so beginLine has to run exactly once per line, from top to
        // bottom.
        top -= (line.Height() + _lineSpacing) * scale;
    };

    _quads.clear();
    _carets.clear();
    // An empty text has no lines, but its only caret still needs a position.
    if (text.characters.empty()) beginLine({.fontSize = _fontSize});
    ReadingOrder order(text.characters);
    Rect lineEnd = pen.Caret(_fontSize);
    for (const TextLines::Line& line : lines.All()) {
        // Characters that belong to no line, such as a line feed or trimmed spaces, get the caret
        // at the end of the line before them. In "a\nb" that is caret 1.
        _carets.resize(line.first, lineEnd);
        _carets.resize(line.end);
        beginLine(line);
        lineEnd = pen.Caret(_fontSize);
        for (int index : order.FromTheLeft(line.first, line.end, line.cut)) {
            if (index == line.end) {
                // The dots belong to the line's last remaining character, so they appear together
                // with it when characters are revealed one by one.
                for (int dot = 0; dot < std::ssize(ellipsis.characters); ++dot) pen.Write(ellipsis, dot, line.end - 1);
                continue;
            }
            Pen before = pen;
            pen.Write(text, index, index);
            // A character that runs from the right begins at its right edge, where the pen stands
            // only after writing it.
            _carets[index] = (order.IsRightToLeft(index) ? pen : before).Caret(line.fontSize);
            if (index == line.end - 1) lineEnd = (order.IsRightToLeft(index) ? before : pen).Caret(_fontSize);
        }
    }
    // Covers what was cut off at the end, and the caret after the last character.
    _carets.resize(text.characters.size() + 1, lineEnd);
}

} // namespace Engine
