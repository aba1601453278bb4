#include "engine/ui/text/ShapedText.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Strings.h"
#include "engine/ui/text/SystemFonts.h"
#include "engine/ui/text/TextSettings.h"
#include "engine/ui/text/Unicode.h"

namespace Engine {

namespace {

// Gathers characters of one typeface and style into a run, which is shaped as a whole so that they can be kerned.
class Shaper {
public:
    Shaper(const RichText& text, const ShapedText::Options& options) : _text(text), _options(options) {
        _codes.reserve(text.characters.size());
        for (auto& character : text.characters) _codes += character.code == U'\t' ? U' ' : character.code;
        _result.characters.reserve(_codes.size());
        _result.glyphs.reserve(_codes.size());
        _result.characterSpacing = options.characterSpacing;
    }

    ShapedText Run() {
        for (size_t start = 0, end; start < _codes.size(); start = end) {
            end = Unicode::ClusterEnd(_codes, start);
            Add(start, std::u32string_view(_codes).substr(start, end - start));
        }
        EndRun(_codes.size());
        for (auto& character : _result.characters) {
            if (!Unicode::IsInvisible(character.code)) character.advance += _options.characterSpacing;
            if (character.code == U' ') character.advance += _options.wordSpacing;
        }
        return std::move(_result);
    }

private:
    void Add(size_t start, std::u32string_view cluster) {
        const RichText::Character& source = _text.characters[start];
        CharacterStyle style = source.style;
        style.font.bold |= _options.font && _options.font->IsBold();

        auto [sprite, tinted] = FindSprite(source, cluster);
        bool blank = source.gap || source.sprite >= 0 || Unicode::IsInvisible(cluster[0]);
        Typeface* face = sprite || blank ? nullptr : FindFace(cluster, style.font.bold);
        auto& characters = _result.characters;
        if (face != _runFace || (face && style.size != characters.back().style.size)) {
            EndRun(start);
            _runFace = face;
            _runStart = characters.size();
        }

        bool canBeginLine = !characters.empty() && Unicode::CanBreakLine(characters.back().code, cluster[0]);
        characters.push_back({cluster[0], int(start), style, source.gap.value_or(0), canBeginLine});
        if (sprite) AddSprite(*sprite, tinted);
    }

    struct FoundSprite {
        std::optional<SpriteAsset::Glyph> glyph;
        bool tinted = false;
    };

    FoundSprite FindSprite(const RichText::Character& source, std::u32string_view cluster) const {
        if (source.sprite >= 0) return {FindNamedSprite(_text.spriteNames[source.sprite])};
        if (_options.font && _options.font->Sprites() && !source.gap)
            if (auto glyph = _options.font->Sprites()->FindCharacter(ToUtf8(cluster))) return {glyph, true};
        if (Unicode::IsEmoji(cluster)) return {TextSettings::DefaultSpriteAsset()->FindCharacter(ToUtf8(cluster))};
        return {};
    }

    std::optional<SpriteAsset::Glyph> FindNamedSprite(const std::string& name) const {
        for (auto& asset : {_options.sprites, TextSettings::DefaultSpriteAsset()})
            if (auto glyph = asset ? asset->FindName(name) : std::nullopt) return glyph;
        EngineLog::Warning("A text has no sprite named " + name);
        return std::nullopt;
    }

    // What no font has is drawn as the main font's empty box.
    Typeface* FindFace(std::u32string_view cluster, bool bold) const {
        auto has = [&](const Typeface* face) { return face && face->Has(cluster[0]); };
        if (Unicode::IsEmoji(cluster) && has(SystemFonts::Emoji())) return SystemFonts::Emoji();
        Typeface* own = _options.font ? _options.font->Face(bold) : SystemFonts::Sans(bold);
        if (has(own)) return own;
        for (auto& font : TextSettings::FallbackFonts())
            if (has(font->Face(bold))) return font->Face(bold);
        Typeface* sans = SystemFonts::Sans(bold);
        if (has(sans)) return sans;
        if (cluster[0] > 0x7F && has(SystemFonts::Emoji())) return SystemFonts::Emoji();
        return own ? own : sans;
    }

    void AddSprite(const SpriteAsset::Glyph& sprite, bool tinted) {
        auto& character = _result.characters.back();
        float em = character.style.size;
        character.advance = sprite.advance * em;
        Vec2 corner{(sprite.advance - sprite.size.x) / 2, ShapedText::MiddleHeight - sprite.size.y / 2};
        _result.glyphs.push_back({.character = int(_result.characters.size()) - 1,
                                  .offset = corner * em,
                                  .sprite = sprite.sprite,
                                  .spriteSize = sprite.size * em,
                                  .tinted = tinted});
    }

    void EndRun(size_t end) {
        if (!_runFace) return;
        auto& characters = _result.characters;
        size_t owner = _runStart;
        int start = characters[owner].codeIndex;
        for (auto& glyph : _runFace->Shape(std::u32string_view(_codes).substr(start, end - start))) {
            while (owner + 1 < characters.size() && characters[owner + 1].codeIndex <= start + glyph.index) ++owner;
            auto& character = characters[owner];
            _result.glyphs.push_back({.character = int(owner),
                                      .offset = glyph.offset * character.style.size + Vec2{character.advance, 0},
                                      .face = _runFace,
                                      .id = glyph.id,
                                      .tinted = !_runFace->IsColored()});
            character.advance += glyph.advance * character.style.size;
        }
    }

    const RichText& _text;
    const ShapedText::Options& _options;
    std::u32string _codes;
    ShapedText _result;
    Typeface* _runFace = nullptr;
    size_t _runStart = 0;
};

} // namespace

ShapedText ShapedText::Shape(const RichText& text, const Options& options) { return Shaper(text, options).Run(); }

} // namespace Engine
