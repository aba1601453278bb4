#pragma once
#include "engine/ui/graphics/Graphic.h"
#include "engine/ui/layout/Layout.h"
#include "engine/ui/text/ShapedText.h"

namespace Engine {

class TextLines;

ENUM(TextAlignment, TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight)
// What becomes of the characters that the rectangle has no room for. The first line is never too high.
ENUM(TextOverflow, Overflow, Ellipsis, Truncate)

// Multiplies each character.
struct CornerColors {
    Color topLeft, topRight, bottomLeft, bottomRight;
    FIELDS(topLeft, topRight, bottomLeft, bottomRight)
};

// One picture of a text: a glyph, a sprite or a piece of underline.
struct TextQuad {
    // Lower left, upper left, upper right, lower right, in the text's own space.
    std::array<Vec2, 4> corners;
    // The character that it belongs to.
    int character;
    Held<Texture> texture;
    Rect uv;
    // None for the text's own.
    std::optional<Color> color;
    // Off for what has colours of its own, which a gradient leaves alone.
    bool tinted = true;
};

// Characters in a rectangle, sharp at every size and scale. A character is what a reader takes for one: tags do not
// count, and an emoji or a sprite counts once. Setting what is set already costs nothing.
class Text : public Graphic, public ILayoutElement {
public:
    static constexpr int AllCharacters = INT32_MAX;

    // Unlike other graphics it takes no touches at first.
    Text() { _raycastTarget = false; }

    // As it was set, with its tags.
    const std::string& GetText() const { return _text; }
    void SetText(std::string_view text);
    // Whether the tags of RichText are read. Off at first: leave it so for what players and servers have written.
    void SetRichTextEnabled(bool enabled) { Change(_richText, enabled); }

    // Absent for the system's.
    const Held<Font>& GetFont() const { return _font; }
    void SetFont(Held<Font> font) { Change(_font, std::move(font)); }
    // Where its sprite tags look first.
    const Held<SpriteAsset>& Sprites() const { return _sprites; }
    void SetSprites(Held<SpriteAsset> sprites) { Change(_sprites, std::move(sprites)); }
    float FontSize() const { return _fontSize; }
    void SetFontSize(float size) { Change(_fontSize, size); }
    FontStyle Style() const { return {_bold, _italic, _underline}; }
    void SetStyle(FontStyle style);
    const std::optional<CornerColors>& ColorGradient() const { return _gradient; }
    void SetColorGradient(std::optional<CornerColors> gradient);

    // Layout units that are added between characters, to spaces, and between lines, which are 1.3 font sizes high.
    float CharacterSpacing() const { return _characterSpacing; }
    void SetCharacterSpacing(float spacing) { Change(_characterSpacing, spacing); }
    float WordSpacing() const { return _wordSpacing; }
    void SetWordSpacing(float spacing) { Change(_wordSpacing, spacing); }
    float LineSpacing() const { return _lineSpacing; }
    void SetLineSpacing(float spacing) { Change(_lineSpacing, spacing); }

    TextAlignment Alignment() const { return _align; }
    void SetAlignment(TextAlignment alignment) { Change(_align, alignment); }
    // A rectangle without a width does not wrap, shrink or cut its text.
    bool Wraps() const { return _wrap; }
    void SetWraps(bool wraps) { Change(_wrap, wraps); }
    TextOverflow Overflow() const { return _overflow; }
    void SetOverflow(TextOverflow overflow) { Change(_overflow, overflow); }
    // Shrinks a text that is too wide, down to MinFontSize. Only if that is not enough does it wrap, as large as fits.
    bool AutoSize() const { return _autoSize; }
    void SetAutoSize(bool autoSize) { Change(_autoSize, autoSize); }
    // 80 % of the font size unless it is set.
    float MinFontSize() const { return _minFontSize > 0 ? _minFontSize : _fontSize * 0.8f; }

    // The text's measures are right at once, active or not, and at the full font size; 0 for an empty text.
    // Without wrapping.
    float PreferredWidth();
    // At the rectangle's present width.
    float PreferredHeight();
    // Of another text in this one's style, which stays as it is. Without a width, or if it does not wrap: unwrapped.
    Vec2 PreferredSize(std::string_view text, float width = 0) const;
    SizeWish Measure(int axis) override;

    int CharacterCount();
    // Shows only the first so many, each in its final place.
    void SetMaxVisibleCharacters(int count);
    // An upright line without width before this character, as high as the font; after the last for CharacterCount.
    Rect CaretAt(int character);

    // Lays the text out afresh and lends its quads. What the caller makes of them is drawn until the text, its settings
    // or its rectangle change.
    std::span<TextQuad> EditQuads();

    FIELDS_OF(Graphic, _text, _richText, _font, _sprites, _fontSize, _bold, _italic, _underline, _gradient,
              _characterSpacing, _wordSpacing, _lineSpacing, _align, _wrap, _overflow, _autoSize, _minFontSize,
              _maxVisibleCharacters)

protected:
    void OnEnable() override;
    void OnDisable() override;
    void BuildMesh(MeshBuilder& mesh) override;
    Color MeshTint() const override { return {.a = _color.a}; }
    void OnColorChanged(Color before) override;

private:
    template <class T> void Change(T& field, T value) {
        if (field == value) return;
        field = std::move(value);
        Invalidate();
    }
    void Invalidate();

    ShapedText Shape(std::string_view text) const;
    const ShapedText& Shaped();
    TextLines BreakLines(const ShapedText& text, float width, float scale = 1) const;
    float ChooseScale(Vec2 room);
    void Place();

    std::string _text;
    Held<Font> _font;
    Held<SpriteAsset> _sprites;
    std::optional<CornerColors> _gradient;
    float _fontSize = 30, _minFontSize = 0;
    float _characterSpacing = 0, _wordSpacing = 0, _lineSpacing = 0;
    TextAlignment _align = TextAlignment::Left;
    TextOverflow _overflow = TextOverflow::Overflow;
    int _maxVisibleCharacters = AllCharacters;
    bool _richText = false, _bold = false, _italic = false, _underline = false, _wrap = true, _autoSize = false;

    std::optional<ShapedText> _shaped;
    int _settingsVersion = 0;
    // The rectangle that the quads and carets were placed in; none while they are out of date.
    std::optional<Rect> _placedIn;
    std::vector<TextQuad> _quads;
    std::vector<Rect> _carets;
    Subscription _settingsChanged;
};

} // namespace Engine
