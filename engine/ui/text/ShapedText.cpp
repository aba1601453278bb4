/*
 * Turns styled code points into measured characters and the glyphs that draw them. Shaper first
 * groups code points into clusters, one for each character a reader sees, then finds the reading
 * direction of all of them. Next it gives each a sprite, a typeface or nothing, and collects
 * neighbours that agree into a run. A run is shaped when a character does not fit it or the text
 * ends, and only this fills in the advances of its characters. Sprites bypass shaping and set
 * their advance directly.
 */
#include "engine/ui/text/ShapedText.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Strings.h"
#include "engine/ui/text/ReadingOrder.h"
#include "engine/ui/text/SystemFonts.h"
#include "engine/ui/text/TextSettings.h"
#include "engine/ui/text/Unicode.h"
#include <algorithm>

namespace Engine {

namespace {

// On one letter. No language needs more, and a pile of them would cover the lines above.
constexpr int MaxMarks = 4;

// Gathers characters of one typeface, size, script and direction into a run, which is shaped as a whole so that they
// can be kerned and joined.
class Shaper {
public:
    // `_codes` keeps one entry for each entry of `text.characters`, because code indices are used
    // for both. Surplus marks are therefore replaced and not dropped.
    Shaper(const RichText& text, const ShapedText::Options& options) : _text(text), _options(options) {
        _codes.reserve(text.characters.size());
        for (int marks = 0; auto& character : text.characters) {
            char32_t code = character.code == U'\t' ? U' ' : character.code;
            // Invisible codes leave the count as it is, so a pile of marks cannot start afresh by
            // putting joiners between them.
            if (!Unicode::IsInvisible(code)) marks = Unicode::IsMark(code) ? marks + 1 : 0;
            _codes += marks <= MaxMarks ? code : Unicode::InvisibleMark;
        }
        _result.characters.reserve(_codes.size());
        _result.glyphs.reserve(_codes.size());
        _result.characterSpacing = options.characterSpacing;
    }

    // The order matters. Directions need the complete list of characters, and the last run has no
    // successor to end it. Spacing comes last because EndRun uses a character's advance as the pen
    // position for its next glyph, which spacing would push away.
    ShapedText Run() {
        for (size_t start = 0; start < _codes.size(); start = Unicode::ClusterEnd(_codes, start)) AddCharacter(start);
        ReadingOrder order(_result.characters);
        for (int index = 0; index < std::ssize(_result.characters); ++index)
            SetCharacter(index, order.IsRightToLeft(index));
        EndRun(int(_result.characters.size()));
        for (auto& character : _result.characters) {
            if (!Unicode::IsInvisible(character.code)) character.advance += _options.characterSpacing;
            if (character.code == U' ') character.advance += _options.wordSpacing;
        }
        return std::move(_result);
    }

private:
    struct GlyphRun {
        Typeface* face = nullptr;
        float size = 0;
        bool rightToLeft = false;
        uint32_t script = 0;
        int first = 0;

        // Script 0 goes with any other, so signs without a script of their own do not split a
        // word.
        bool Takes(const GlyphRun& next) const {
            return face == next.face && size == next.size && rightToLeft == next.rightToLeft &&
                   (script == next.script || !script || !next.script);
        }
    };

    // The style of a cluster is that of its first code point; tags inside it have no effect on it.
    // A bold font makes the style bold here, so fallback fonts are asked for bold faces too.
    void AddCharacter(size_t start) {
        const RichText::Character& source = _text.characters[start];
        CharacterStyle style = source.style;
        style.font.bold |= _options.font && _options.font->IsBold();
        auto& characters = _result.characters;
        bool canBeginLine = !characters.empty() && Unicode::CanBreakLine(characters.back().code, _codes[start]);
        characters.push_back({_codes[start], int(start), style, source.gap.value_or(0), canBeginLine});
    }

    std::u32string_view CodesOf(int first, int end) const {
        auto& characters = _result.characters;
        // A character's codes reach up to the first code of the next one, or to the end of the
        // text for the last.
        size_t endCode = end < std::ssize(characters) ? characters[end].codeIndex : _codes.size();
        return std::u32string_view(_codes).substr(0, endCode).substr(characters[first].codeIndex);
    }

    void SetCharacter(int index, bool rightToLeft) {
        const ShapedText::Character& character = _result.characters[index];
        const RichText::Character& source = _text.characters[character.codeIndex];
        std::u32string_view cluster = CodesOf(index, index + 1);
        auto [sprite, tinted] = FindSprite(source, cluster);
        // Blanks and sprites get no typeface. They form runs that EndRun passes over, so a sprite
        // tag whose name is not found draws nothing and has no width.
        bool blank = source.gap || source.sprite >= 0 || Unicode::IsInvisible(cluster[0]);
        Typeface* face = sprite || blank ? nullptr : FindFace(cluster, character.style.font.bold);

        GlyphRun next{face, character.style.size, rightToLeft, Unicode::ScriptOf(cluster[0]), index};
        if (!_run.Takes(next)) {
            // The finished run adds its glyphs before a sprite adds its own. As a sprite has no
            // typeface it can never join a run that has one, and this keeps the glyphs in the
            // order of their characters.
            EndRun(index);
            _run = next;
        }
        // A run that began without a script takes on the first one it meets. After that, a
        // character of a different script starts a new run.
        if (next.script) _run.script = next.script;
        if (sprite) AddSprite(index, *sprite, tinted);
    }

    struct FoundSprite {
        std::optional<SpriteAsset::Glyph> glyph;
        bool tinted = false;
    };

    // A tag's name comes first, then the font's own sprites, which take the text's colour, then
    // the default asset for emoji, which keep theirs. An emoji found in none of them is left to
    // FindFace.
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

    // A font that has the letter with its marks, else one that has the letter, else the main font for its empty box.
    Typeface* FindFace(std::u32string_view cluster, bool bold) const {
        // Only the first code point is asked for, so an emoji sequence stays with the emoji font
        // even if that lacks one of the later codes.
        if (Typeface* emoji = Unicode::IsEmoji(cluster) ? SystemFonts::Emoji() : nullptr;
            emoji && emoji->Has(cluster[0]))
            return emoji;
        if (cluster.size() > 1) {
            // A font need not have the joiners and other invisible codes of a cluster. The first
            // code is always left, since SetCharacter does not look for a face when that one is
            // invisible.
            std::u32string visible(cluster);
            std::erase_if(visible, Unicode::IsInvisible);
            if (Typeface* face = FirstFaceWith(visible, bold)) return face;
        }
        if (Typeface* face = FirstFaceWith(cluster.substr(0, 1), bold)) return face;
        return OwnFace(bold) ? OwnFace(bold) : SystemFonts::Sans(bold);
    }

    // Looked up once, for every letter asks.
    Typeface* OwnFace(bool bold) const {
        auto& face = _ownFaces[bold];
        if (!face) face = _options.font ? _options.font->Face(bold) : SystemFonts::Sans(bold);
        return face;
    }

    // Goes from the text's own font through the fallback fonts and the system's sans to the emoji
    // font, then the face of the run before, and last whatever installed font covers the codes.
    // `codes` must not be empty.
    Typeface* FirstFaceWith(std::u32string_view codes, bool bold) const {
        auto has = [&](const Typeface* face) {
            return face && std::ranges::all_of(codes, [&](char32_t code) { return face->Has(code); });
        };
        if (Typeface* own = OwnFace(bold); has(own)) return own;
        for (auto& font : TextSettings::FallbackFonts())
            if (has(font->Face(bold))) return font->Face(bold);
        if (Typeface* sans = SystemFonts::Sans(bold); has(sans)) return sans;
        // The emoji font also has digits and other ASCII signs, which ordinary text should not
        // take from it.
        if (codes[0] > 0x7F && has(SystemFonts::Emoji())) return SystemFonts::Emoji();
        // A sign that several scripts share is best taken from the font of the word that it stands in.
        if (!Unicode::ScriptOf(codes[0]) && has(_run.face)) return _run.face;
        return SystemFonts::Covering(codes, bold);
    }

    void AddSprite(int index, const SpriteAsset::Glyph& sprite, bool tinted) {
        auto& character = _result.characters[index];
        float em = character.style.size;
        character.advance = sprite.advance * em;
        // Half of the asset's spacing falls on each side. A sprite one em high reaches from 0.36 -
        // 0.5 = -0.14 em, just under the baseline, up to 0.86 em.
        Vec2 corner{(sprite.advance - sprite.size.x) / 2, ShapedText::MiddleHeight - sprite.size.y / 2};
        _result.glyphs.push_back({.character = index,
                                  .offset = corner * em,
                                  .sprite = sprite.sprite,
                                  .spriteSize = sprite.size * em,
                                  .tinted = tinted});
    }

    void EndRun(int end) {
        if (!_run.face) return;
        auto& characters = _result.characters;
        // Glyph indices count from the run's first code. `owner` is the character whose codes
        // include that index; it starts at the end where the first glyph is expected and moves
        // either way as needed.
        int start = characters[_run.first].codeIndex, owner = _run.rightToLeft ? end - 1 : _run.first;
        size_t firstGlyph = _result.glyphs.size();
        for (auto& glyph : _run.face->Shape(CodesOf(_run.first, end), _run.rightToLeft)) {
            while (characters[owner].codeIndex > start + glyph.index) --owner;
            while (owner + 1 < end && characters[owner + 1].codeIndex <= start + glyph.index) ++owner;
            auto& character = characters[owner];
            // The advance gathered so far is the pen position inside the character, so several
            // glyphs of one character follow each other. A character that owns no glyph keeps its
            // advance of zero.
            _result.glyphs.push_back({.character = owner,
                                      .offset = glyph.offset * _run.size + Vec2{character.advance, 0},
                                      .face = _run.face,
                                      .id = glyph.id,
                                      .tinted = !_run.face->IsColored()});
            character.advance += glyph.advance * _run.size;
        }
        // Puts the glyphs back in the order of characters. Their offsets are relative to their own
        // character and are already fixed, so nothing moves.
        if (_run.rightToLeft) std::ranges::reverse(std::span(_result.glyphs).subspan(firstGlyph));
    }

    // Text and options are borrowed, so both must outlive the Shaper.
    const RichText& _text;
    const ShapedText::Options& _options;
    std::u32string _codes;
    ShapedText _result;
    // Begins without a typeface, so ending it before the first character adds nothing.
    GlyphRun _run;
    mutable std::array<Typeface*, 2> _ownFaces{};
};

} // namespace

ShapedText ShapedText::Shape(const RichText& text, const Options& options) { return Shaper(text, options).Run(); }

} // namespace Engine
