/*
 * Keeps a text's shaped characters and turns its placed quads into a mesh, both only when asked
 * for. A change that affects the shape drops _shaped. The next measure, caret or mesh goes through
 * Shaped, which shapes anew and voids _placedIn, so that Place lays out the quads again. Gradient,
 * visible count and colour are applied in BuildMesh alone, so changing them keeps the placed
 * quads.
 */
#include "engine/ui/text/Text.h"
#include "engine/ui/text/TextLines.h"
#include "engine/ui/text/TextSettings.h"

namespace Engine {

void Text::SetText(std::string_view text) {
    if (text == _text) return;
    _text = text;
    Invalidate();
}

void Text::SetStyle(FontStyle style) {
    Change(_bold, style.bold);
    Change(_italic, style.italic);
    Change(_underline, style.underline);
}

void Text::SetColorGradient(std::optional<CornerColors> gradient) {
    if (std::exchange(_gradient, gradient) != gradient) MarkVerticesDirty();
}

void Text::SetMaxVisibleCharacters(int count) {
    if (std::exchange(_maxVisibleCharacters, count) != count) MarkVerticesDirty();
}

float Text::PreferredWidth() { return BreakLines(Shaped(), 0).Width(); }

float Text::PreferredHeight() { return BreakLines(Shaped(), LocalRect().width).Height(); }

Vec2 Text::PreferredSize(std::string_view text, float width) const {
    // TextLines keeps a pointer to the shape that it is given, so this has to outlive the lines.
    ShapedText shaped = Shape(text);
    TextLines lines = BreakLines(shaped, width);
    return {lines.Width(), lines.Height()};
}

SizeWish Text::Measure(int axis) { return {.preferred = axis == 0 ? PreferredWidth() : PreferredHeight()}; }

int Text::CharacterCount() { return int(Shaped().characters.size()); }

Rect Text::CaretAt(int character) {
    Place();
    // Place leaves one caret more than there are characters, so even an empty text has one to
    // clamp to.
    return _carets[std::clamp<int>(character, 0, int(_carets.size()) - 1)];
}

std::span<TextQuad> Text::EditQuads() {
    // Forces a fresh layout, which drops earlier edits. The Place in BuildMesh then finds the
    // rectangle unchanged and keeps what the caller has written.
    _placedIn.reset();
    Place();
    MarkVerticesDirty();
    return _quads;
}

void Text::OnEnable() {
    _settingsChanged = TextSettings::Changed().Subscribe([this] { Invalidate(); });
    // A change that came while nothing was subscribed shows only in the version.
    if (_settingsVersion != TextSettings::Version()) Invalidate();
    Layout::MarkDirty(*Owner());
}

void Text::OnDisable() {
    _settingsChanged.Dispose();
    Layout::MarkDirty(*Owner());
}

void Text::BuildMesh(MeshBuilder& mesh) {
    Place();
    for (const TextQuad& quad : _quads) {
        if (quad.character >= _maxVisibleCharacters) continue;
        CornerColors shades = quad.tinted && _gradient ? *_gradient : CornerColors{};
        // The text's alpha is left out because MeshTint supplies it. That is also why
        // OnColorChanged ignores a change of alpha alone.
        Color color = quad.color.value_or(_color.WithAlpha(1));
        Vec2 min = quad.uv.Min(), max = quad.uv.Max();
        mesh.Use(quad.texture);
        mesh.AddQuad({quad.corners[0], min, color * shades.bottomLeft},
                     {quad.corners[1], {min.x, max.y}, color * shades.topLeft},
                     {quad.corners[2], max, color * shades.topRight},
                     {quad.corners[3], {max.x, min.y}, color * shades.bottomRight});
    }
}

void Text::OnColorChanged(Color before) {
    if (before.WithAlpha(1) != _color.WithAlpha(1)) MarkVerticesDirty();
}

void Text::Invalidate() {
    _shaped.reset();
    MarkVerticesDirty();
    Layout::MarkDirty(*Owner());
}

ShapedText Text::Shape(std::string_view text) const {
    CharacterStyle style{_fontSize, Style()};
    return ShapedText::Shape(_richText ? RichText::Parse(text, style) : RichText::Plain(text, style),
                             {_font, _sprites, _characterSpacing, _wordSpacing});
}

const ShapedText& Text::Shaped() {
    // The version matters to a disabled text, which gets no event but can still be measured.
    if (_shaped && _settingsVersion == TextSettings::Version()) return *_shaped;
    _settingsVersion = TextSettings::Version();
    _placedIn.reset();
    return _shaped.emplace(Shape(_text));
}

TextLines Text::BreakLines(const ShapedText& text, float width, float scale) const {
    // Lines are measured at the full font size, so the width grows instead of the text shrinking:
    // at scale 0.8, a width of 100 holds 125 units.
    return {text, _wrap && width > 0 ? width / scale : TextLines::Unlimited, _lineSpacing};
}

} // namespace Engine
