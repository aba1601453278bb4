#pragma once
#include "engine/ui/text/ShapedText.h"

namespace Engine {

// A shaped text, broken into lines. Lengths are layout units at the full font size.
class TextLines {
public:
    // In ems of the line's largest character.
    static constexpr float LineHeight = 1.3f;
    static constexpr float Unlimited = 1e9f;

    struct Line {
        // Its characters, without the line feed or the spaces at which it was broken.
        int first, end;
        float width, fontSize;
        // An ellipsis follows it, which the width includes.
        bool cut = false;

        float Height() const { return fontSize * LineHeight; }
    };

    // A word that is wider than `width` is broken anywhere. `spacing` lies between two lines.
    TextLines(const ShapedText& text, float width, float spacing);

    const std::vector<Line>& All() const { return _lines; }
    float Width() const;
    float Height() const;
    // Without a broken word. One line always fits the height.
    bool Fit(Vec2 room) const;
    // Drops what lies outside the room, and leaves space for an ellipsis where something is missing.
    void Cut(Vec2 room, float ellipsisWidth);

private:
    // Adds the line that begins at `first`, and answers where the next begins: beyond the end when there is none.
    int AddLine(int first, float width);
    Line Measure(int first, int end) const;
    int WithoutTrailingSpaces(int first, int end) const;

    const ShapedText* _text;
    float _spacing;
    std::vector<Line> _lines;
    bool _brokeWord = false;
};

} // namespace Engine
