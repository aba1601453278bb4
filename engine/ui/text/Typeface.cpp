/*
 * Opens one face of a font with FreeType, reads the same bytes with HarfBuzz, and turns text into
 * glyph ids, then a glyph id into edges or a colour bitmap. Shape gives the ids that Outline and
 * Picture take. Both libraries work on one blob of file data that Handles owns. Lookups of single
 * characters are cached and serve both Has and the short path of Shape. Shape, Outline and Picture
 * overwrite shared state (the shaping buffer, the result list, the glyph slot), so calls on one
 * typeface must not overlap.
 */
#include "engine/ui/text/Typeface.h"
#include "engine/core/Error.h"
#include <algorithm>
#include <atomic>
#include <cmath>
#include <ft2build.h>
#include <hb.h>
#include <utility>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

namespace Engine {

// A library each, so that a font can be opened on any thread.
struct Typeface::Handles {
    // FreeType reads from these bytes for as long as the face is open and takes no copy, so the
    // blob has to outlive the library.
    hb_blob_t* file = nullptr;
    FT_Library library = nullptr;
    FT_Face face = nullptr;
    hb_font_t* shaper = nullptr;
    hb_buffer_t* buffer = hb_buffer_create();

    explicit Handles(hb_blob_t* content) : file(content) { FT_Init_FreeType(&library); }
    ~Handles() {
        hb_buffer_destroy(buffer);
        hb_font_destroy(shaper);
        // Closes the face too, which is why it has no call of its own here. The blob goes after
        // it.
        FT_Done_FreeType(library);
        hb_blob_destroy(file);
    }

    void OpenFace(long index) {
        unsigned size = 0;
        auto* bytes = reinterpret_cast<const FT_Byte*>(hb_blob_get_data(file, &size));
        // Emptied before the next open, so that a failure there cannot leave a closed face behind.
        if (face) FT_Done_Face(std::exchange(face, nullptr));
        if (FT_New_Memory_Face(library, bytes, size, index, &face) || !FT_IS_SFNT(face))
            throw Error("The data is no TrueType or OpenType font");
    }

    // Leaves the first matching face open, or face 0 when none matches: with three faces the step
    // opens 1, 2, then 3 % 3 = 0, and the loop ends.
    void OpenFamily(std::string_view ending) {
        OpenFace(0);
        for (long index = 0, count = face->num_faces; index < count; OpenFace(++index % count))
            if (face->family_name && std::string_view(face->family_name).ends_with(ending)) return;
    }
};

namespace {

// Turns curves into edges that stray from them by a thirtieth of a pixel at most.
struct Flattener {
    float scale;
    Vec2 pen;
    std::vector<Edge> edges;

    Vec2 Point(const FT_Vector* point) const { return {point->x * scale, point->y * scale}; }
    // The edge starts at the old pen and the pen moves on to its end, so successive edges share
    // their points exactly.
    void LineTo(Vec2 to) { edges.push_back({std::exchange(pen, to), to}); }

    void CurveTo(Vec2 b, Vec2 c, Vec2 d) {
        // A copy, since LineTo moves the pen while the curve still needs its start.
        Vec2 a = pen;
        // A cubic strays from n equal steps by at most 0.75 * bend / n² pixels. Solved for a
        // thirtieth: a bend of 4 gives sqrt(90) = 9.5, so 10 steps and at most 0.03. A straight
        // line has no bend and takes one step.
        float bend = std::max((a - b * 2 + c).Length(), (b - c * 2 + d).Length());
        int steps = std::clamp(int(std::ceil(std::sqrt(bend * 0.75f * 30))), 1, 64);
        for (int step = 1; step < steps; ++step) {
            float t = float(step) / steps, s = 1 - t;
            LineTo(a * (s * s * s) + b * (3 * s * s * t) + c * (3 * s * t * t) + d * (t * t * t));
        }
        // The end point itself rather than a computed one, so that rounding opens no gap before
        // the next edge.
        LineTo(d);
    }

    static int Move(const FT_Vector* to, void* user) {
        auto& self = *static_cast<Flattener*>(user);
        // No edge here: a move begins a new contour, and FreeType closes the one before with a
        // line of its own.
        self.pen = self.Point(to);
        return 0;
    }
    static int Line(const FT_Vector* to, void* user) {
        auto& self = *static_cast<Flattener*>(user);
        self.LineTo(self.Point(to));
        return 0;
    }
    static int Conic(const FT_Vector* control, const FT_Vector* to, void* user) {
        auto& self = *static_cast<Flattener*>(user);
        Vec2 middle = self.Point(control), end = self.Point(to);
        // The cubic that equals a quadratic curve has its controls two thirds of the way to the
        // single one. For heights 0, 3, 0 they are 2 and 2, and both curves peak at 1.5.
        self.CurveTo(Lerp(self.pen, middle, 2.f / 3), Lerp(end, middle, 2.f / 3), end);
        return 0;
    }
    static int Cubic(const FT_Vector* first, const FT_Vector* second, const FT_Vector* to, void* user) {
        auto& self = *static_cast<Flattener*>(user);
        self.CurveTo(self.Point(first), self.Point(second), self.Point(to));
        return 0;
    }
};

Bitmap FromPremultipliedBgra(const FT_Bitmap& source) {
    Bitmap bitmap(int(source.width), int(source.rows));
    for (int y = 0; y < bitmap.Height(); ++y) {
        for (int x = 0; x < bitmap.Width(); ++x) {
            // Rows are pitch bytes apart, which may be more than four times the width.
            const uint8_t* bgra = source.buffer + y * source.pitch + x * 4;
            // Undoes the multiplication by alpha: 64 at alpha 128 becomes 64 * 255 / 128 = 127.
            // The cap keeps a colour above its alpha from wrapping around in a byte.
            auto straight = [&](int channel) { return uint8_t(std::min(bgra[channel] * 255 / bgra[3], 255)); };
            // Guards the division above; a pixel with alpha 0 stays as the new bitmap has it.
            if (bgra[3]) bitmap.At(x, y) = {straight(2), straight(1), straight(0), bgra[3]};
        }
    }
    return bitmap;
}

} // namespace

std::shared_ptr<Typeface> Typeface::FromBytes(std::string_view bytes, std::string_view familyEnding) {
    // Duplicated, so the caller may drop its bytes once this returns.
    auto* file = hb_blob_create(bytes.data(), unsigned(bytes.size()), HB_MEMORY_MODE_DUPLICATE, nullptr, nullptr);
    return std::shared_ptr<Typeface>(new Typeface(std::make_unique<Handles>(file), familyEnding));
}

std::shared_ptr<Typeface> Typeface::FromFile(const std::string& path, std::string_view familyEnding) {
    // A file that cannot be read yields an empty blob, which OpenFace then refuses with its Error.
    auto* file = hb_blob_create_from_file(path.c_str());
    return std::shared_ptr<Typeface>(new Typeface(std::make_unique<Handles>(file), familyEnding));
}

Typeface::Typeface(std::unique_ptr<Handles> handles, std::string_view familyEnding) : _handles(std::move(handles)) {
    static std::atomic<int> count;
    // Atomic because typefaces may be created on several threads. Ids start at 1.
    _id = ++count;
    _handles->OpenFamily(familyEnding);
    // Pictures exist only in fixed sizes. One must be selected before Picture loads a glyph and
    // divides by its pixels per em.
    if (IsColored()) FT_Select_Size(_handles->face, 0);
    // Must be the face that OpenFamily settled on, or glyph ids from HarfBuzz would mean other
    // glyphs in FreeType.
    hb_face_t* face = hb_face_create(_handles->file, unsigned(_handles->face->face_index));
    _handles->shaper = hb_font_create(face);
    // The font keeps its own reference to the face.
    hb_face_destroy(face);
}

Typeface::~Typeface() = default;

bool Typeface::IsBold() const { return _handles->face->style_flags & FT_STYLE_FLAG_BOLD; }

bool Typeface::IsColored() const { return FT_HAS_COLOR(_handles->face) && FT_HAS_FIXED_SIZES(_handles->face); }

bool Typeface::Has(char32_t code) const { return LetterOf(code).glyph; }

const Typeface::Letter& Typeface::LetterOf(char32_t code) const {
    // Inserts an empty letter first, so characters that the face lacks are remembered as well and
    // not looked up again.
    auto [entry, isNew] = _letters.try_emplace(code);
    if (!isNew) return entry->second;
    hb_codepoint_t glyph = 0;
    if (!hb_font_get_nominal_glyph(_handles->shaper, code, &glyph)) return entry->second;
    // A HarfBuzz font counts in units per em until it is given another scale: an advance of 500 at
    // 1000 units is 0.5 em.
    float unit = 1.f / hb_face_get_upem(hb_font_get_face(_handles->shaper));
    return entry->second = {glyph, hb_font_get_glyph_h_advance(_handles->shaper, glyph) * unit};
}

// Digits, spaces and ideographs neither join nor kern in a typeface that is made for them.
bool Typeface::StandAlone(std::u32string_view text) const {
    auto isAlone = [](char32_t code) {
        return code == U' ' || (code >= U'0' && code <= U'9') || (code >= 0x4E00 && code <= 0x9FFF);
    };
    // Having the ideograph U+4E00 is the sign of a typeface made for them.
    return Has(U'\u4E00') && std::ranges::all_of(text, isAlone);
}

std::span<const Typeface::ShapedGlyph> Typeface::Shape(std::u32string_view text, bool rightToLeft) {
    _shaped.clear();
    if (!rightToLeft && StandAlone(text)) {
        // One glyph for each code point, so the index is simply the position in the text.
        for (int index = 0; index < std::ssize(text); ++index) {
            auto& letter = LetterOf(text[index]);
            _shaped.push_back({letter.glyph, index, letter.advance, {}});
        }
        return _shaped;
    }

    static constexpr hb_feature_t NoLigatures{HB_TAG('l', 'i', 'g', 'a'), 0, 0, HB_FEATURE_GLOBAL_END};
    // The face itself has the forms of its region; the locale must not choose others.
    static const hb_language_t anyLanguage = hb_language_from_string("und", -1);
    hb_buffer_t* buffer = _handles->buffer;
    hb_buffer_clear_contents(buffer);
    hb_buffer_add_utf32(buffer, reinterpret_cast<const uint32_t*>(text.data()), int(text.size()), 0, -1);
    hb_buffer_set_direction(buffer, rightToLeft ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
    hb_buffer_set_language(buffer, anyLanguage);
    // Fills in only what is still unset, here the script; the direction and language set above
    // stay.
    hb_buffer_guess_segment_properties(buffer);
    hb_shape(_handles->shaper, buffer, &NoLigatures, 1);

    unsigned count = 0;
    const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, nullptr);
    float unit = 1.f / hb_face_get_upem(hb_font_get_face(_handles->shaper));
    for (unsigned i = 0; i < count; ++i) {
        // After shaping, codepoint holds a glyph id and cluster a position in the text.
        _shaped.push_back({glyphs[i].codepoint,
                           int(glyphs[i].cluster),
                           places[i].x_advance * unit,
                           {places[i].x_offset * unit, places[i].y_offset * unit}});
    }
    return _shaped;
}

std::vector<Edge> Typeface::Outline(uint32_t glyph, float pixelsPerEm) {
    static constexpr FT_Outline_Funcs Steps{Flattener::Move, Flattener::Line, Flattener::Conic, Flattener::Cubic};
    FT_Face face = _handles->face;
    // Unscaled, so points arrive in font units and the flattener alone scales them: 32 pixels per
    // em at 2048 units is 1/64 pixel a unit.
    if (FT_Load_Glyph(face, glyph, FT_LOAD_NO_SCALE) || face->glyph->format != FT_GLYPH_FORMAT_OUTLINE) return {};
    Flattener flattener{pixelsPerEm / face->units_per_EM};
    if (FT_Outline_Decompose(&face->glyph->outline, &Steps, &flattener)) return {};
    return std::move(flattener.edges);
}

Typeface::ColorGlyph Typeface::Picture(uint32_t glyph) {
    FT_Face face = _handles->face;
    if (FT_Load_Glyph(face, glyph, FT_LOAD_COLOR) || face->glyph->bitmap.pixel_mode != FT_PIXEL_MODE_BGRA) return {};
    // Copied out now, because the next glyph loaded overwrites the slot.
    Bitmap bitmap = FromPremultipliedBgra(face->glyph->bitmap);
    float unit = 1.f / face->size->metrics.y_ppem;
    // bitmap_top measures from the baseline up to the top row, so the height is taken off to reach
    // the lower edge: top 90 and height 120 at 100 pixels per em start at -0.3.
    Rect area{face->glyph->bitmap_left * unit, (face->glyph->bitmap_top - bitmap.Height()) * unit,
              bitmap.Width() * unit, bitmap.Height() * unit};
    return {std::move(bitmap), area};
}

} // namespace Engine
