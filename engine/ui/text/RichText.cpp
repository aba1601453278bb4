/*
 * Turns tagged text into a flat list of characters that each carry their full style. TagReader
 * walks the text once, appending what stands before a tag in the style then in force and only
 * afterwards letting the tag change that style. Open colours and sizes lie on stacks, while bold,
 * italic and underline are counted. A tag that is not understood is kept as ordinary text.
 */
#include "engine/ui/text/RichText.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

// In bytes, with both angle brackets. A '<' whose '>' lies further off is plain text, which also
// bounds the search made for each '<'.
constexpr size_t MaxTagLength = 128;
constexpr float MaxLength = 2000;

std::optional<Color> ParseColor(std::string_view text) {
    static constexpr std::pair<std::string_view, uint32_t> Named[] = {
        {"black", 0x000000},  {"white", 0xFFFFFF},  {"red", 0xFF0000},    {"green", 0x00FF00}, {"blue", 0x0000FF},
        {"yellow", 0xFFFF00}, {"orange", 0xFF8000}, {"purple", 0xA020F0}, {"grey", 0x808080}};
    for (auto [name, rgb] : Named)
        if (EqualsIgnoringCase(text, name)) return Color::Rgb(rgb);
    return Color::Parse(text);
}

// A percentage is taken of `fontSize`: "80%" at 20 gives 16. Infinity and NaN are refused before
// the clamp, since clamping would let NaN through.
std::optional<float> ParseLength(std::string_view text, float fontSize) {
    bool percent = text.ends_with('%');
    auto number = ParseDouble(text.substr(0, text.size() - percent));
    if (!number || !std::isfinite(*number)) return std::nullopt;
    return float(std::clamp<double>(percent ? *number * fontSize / 100 : *number, -MaxLength, MaxLength));
}

std::string_view Unquoted(std::string_view text) {
    bool quoted = text.size() >= 2 && text.front() == '"' && text.back() == '"';
    return quoted ? text.substr(1, text.size() - 2) : text;
}

class TagReader {
public:
    explicit TagReader(const CharacterStyle& base) : _base(base) {}

    // At the top of the loop `open` is 1 if the text begins with a '<' already found to be no tag.
    // In "a<x<b>c" the piece "x<b" is unknown, so the search goes on behind the first '<', appends
    // "<x" and then finds <b>. The result is moved out, so a reader serves for one text.
    RichText Read(std::string_view text) {
        for (size_t open = 0; (open = text.find('<', open)) != text.npos;) {
            Append(text.substr(0, open));
            text.remove_prefix(open);
            size_t close = text.substr(0, MaxTagLength).find('>');
            bool known = close != text.npos && Apply(text.substr(1, close - 1));
            if (known) text.remove_prefix(close + 1);
            open = known ? 0 : 1;
        }
        Append(text);
        return std::move(_result);
    }

private:
    // The innermost open colour and size win. Bold, italic and underline can only be added to the
    // base, not taken from it.
    CharacterStyle Style() const {
        return {.size = _sizes.empty() ? _base.size : _sizes.back(),
                .font = {_base.font.bold || _bold > 0, _base.font.italic || _italic > 0,
                         _base.font.underline || _underline > 0},
                .color = _colors.empty() ? _base.color : _colors.back()};
    }

    void Append(std::string_view text) {
        CharacterStyle style = Style();
        for (char32_t code : ToCodePoints(text)) _result.characters.push_back({code, style});
    }

    bool Apply(std::string_view tag) {
        size_t equals = tag.find('=');
        std::string name = ToLower(Trim(tag.substr(0, equals)));
        if (equals != tag.npos) return ApplyValue(name, Unquoted(Trim(tag.substr(equals + 1))));

        bool closes = name.starts_with('/');
        name.erase(0, closes);
        // Counted, so that nested pairs close properly: after <b><b></b> the text is still bold.
        // The floor of zero keeps a stray closing tag from cancelling a later opening one.
        if (int* depth = name == "b" ? &_bold : name == "i" ? &_italic : name == "u" ? &_underline : nullptr) {
            *depth = std::max(0, *depth + (closes ? -1 : 1));
        } else if (closes && name == "color") {
            // A closing tag too many is swallowed without effect.
            if (!_colors.empty()) _colors.pop_back();
        } else if (closes && name == "size") {
            if (!_sizes.empty()) _sizes.pop_back();
        } else if (name == "br") {
            Append("\n");
        } else if (name == "lt") {
            Append("<");
        } else {
            return false;
        }
        return true;
    }

    // Returns false for an unknown name as well as for a value that cannot be read, and the whole
    // tag then shows as text.
    bool ApplyValue(std::string_view name, std::string_view value) {
        if (name == "sprite name") {
            // The index is the size of `spriteNames` before the name is added, so the character
            // must be pushed first.
            _result.characters.push_back({RichText::SpriteCode, Style(), int(_result.spriteNames.size())});
            _result.spriteNames.emplace_back(value);
        } else if (auto color = ParseColor(value); color && name == "color") {
            _colors.push_back(*color);
        } else if (auto length = ParseLength(value, _base.size); length && name == "size") {
            // A sign makes the size relative to the base, not to the enclosing tag. With a base of
            // 20, "+4" gives 24 even inside another "+4", and "-50%" gives 10. Nothing falls below
            // zero.
            bool relative = value.starts_with('+') || value.starts_with('-');
            _sizes.push_back(std::max(0.f, relative ? _base.size + *length : *length));
        } else if (length && name == "space") {
            _result.characters.push_back({.code = U' ', .style = Style(), .gap = length});
        } else {
            return false;
        }
        return true;
    }

    CharacterStyle _base;
    std::vector<Color> _colors;
    std::vector<float> _sizes;
    int _bold = 0, _italic = 0, _underline = 0;
    RichText _result;
};

} // namespace

RichText RichText::Plain(std::string_view text, const CharacterStyle& base) {
    RichText plain;
    plain.characters.reserve(text.size());
    for (char32_t code : ToCodePoints(text)) plain.characters.push_back({code, base});
    return plain;
}

RichText RichText::Parse(std::string_view text, const CharacterStyle& base) { return TagReader(base).Read(text); }

// "<b>" becomes "<lt>b>", which Parse reads back as the three characters "<b>".
std::string RichText::Escape(std::string_view text) { return ReplaceAll(text, "<", "<lt>"); }

} // namespace Engine
