/*
 * Breaks shaped text greedily into lines: AddLine takes characters until one goes beyond the
 * width, then goes back to the last place where a line may begin. Measure gives each line its
 * width and its largest font size, from which the heights follow. Fit and Cut then compare the
 * lines with a room, which must be given at the full font size too.
 */
#include "engine/ui/text/TextLines.h"
#include "engine/ui/text/Unicode.h"
#include <algorithm>

namespace Engine {

namespace {

// A rectangle that was given a text's preferred size must hold it, whatever rounding that went through.
constexpr float Tolerance = 0.05f;

} // namespace

TextLines::TextLines(const ShapedText& text, float width, float spacing) : _text(&text), _spacing(spacing) {
    if (text.characters.empty()) return;
    // Goes up to and including the size, so that a line feed at the end is followed by an empty
    // line: for "a\n", lines begin at 0 and at 2.
    for (int first = 0; first <= std::ssize(text.characters);) first = AddLine(first, width);
}

int TextLines::AddLine(int first, float width) {
    auto& characters = _text->characters;
    int end = first, lastBreak = first;
    // Each advance includes the character spacing, but none belongs after the last character;
    // hence the negative start.
    for (float used = -_text->characterSpacing; end < std::ssize(characters) && characters[end].code != U'\n'; ++end) {
        used += characters[end].advance;
        if (characters[end].canBeginLine) lastBreak = end;
        // The first character is taken even if it is too wide, or the loop in the constructor
        // would never move on. Spaces may stick out, as they are trimmed below.
        if (used <= width + Tolerance || end == first || Unicode::IsSpace(characters[end].code)) continue;
        _brokeWord |= lastBreak == first;
        int next = lastBreak == first ? end : lastBreak;
        _lines.push_back(Measure(first, WithoutTrailingSpaces(first, next)));
        return next;
    }
    Line line = Measure(first, end);
    _lines.push_back(line.width > width + Tolerance ? Measure(first, WithoutTrailingSpaces(first, end)) : line);
    return end + 1;
}

TextLines::Line TextLines::Measure(int first, int end) const {
    auto& characters = _text->characters;
    // An empty line is as high as its line feed, or as the text's last character when it lies at
    // the very end.
    if (first == end) return {first, end, 0, characters[std::min<size_t>(first, characters.size() - 1)].style.size};
    Line line{first, end, -_text->characterSpacing, 0};
    for (int index = first; index < end; ++index) {
        line.width += characters[index].advance;
        line.fontSize = std::max(line.fontSize, characters[index].style.size);
    }
    return line;
}

int TextLines::WithoutTrailingSpaces(int first, int end) const {
    while (end > first && Unicode::IsSpace(_text->characters[end - 1].code)) --end;
    return end;
}

float TextLines::Width() const {
    float width = 0;
    for (auto& line : _lines) width = std::max(width, line.width);
    return width;
}

float TextLines::Height() const {
    // There is one gap fewer than lines: four lines of 26 with a spacing of 2 make 110.
    float height = _lines.empty() ? 0 : -_spacing;
    for (auto& line : _lines) height += line.Height() + _spacing;
    return height;
}

bool TextLines::Fit(Vec2 room) const {
    return !_brokeWord && Width() <= room.x + Tolerance && (_lines.size() <= 1 || Height() <= room.y + Tolerance);
}

void TextLines::Cut(Vec2 room, float ellipsisWidth) {
    for (float height = Height(); _lines.size() > 1 && height > room.y + Tolerance;) {
        height -= _lines.back().Height() + _spacing;
        _lines.pop_back();
        _lines.back().cut = true;
    }
    for (Line& line : _lines) {
        if (!line.cut && line.width <= room.x + Tolerance) continue;
        int end = line.end;
        // May take every character, which leaves the ellipsis alone on the line.
        for (float width = line.width; end > line.first && width + ellipsisWidth > room.x + Tolerance;)
            width -= _text->characters[--end].advance;
        line = Measure(line.first, WithoutTrailingSpaces(line.first, end));
        line.width += ellipsisWidth;
        line.cut = true;
    }
}

} // namespace Engine
