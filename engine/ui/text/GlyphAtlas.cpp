#include "engine/ui/text/GlyphAtlas.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/text/Typeface.h"
#include <unordered_map>

namespace Engine::GlyphAtlas {

namespace {

constexpr int PageSide = 2048;
// Beyond these the atlas starts afresh. Texts on the screen hold their old pages for as long as they need them.
constexpr int MaxPages = 8, MaxColorGlyphs = 400;
// Corners grow visibly round when a field is drawn at more than about twice its size.
constexpr float LargestCoarseSize = 56, CoarsePixels = 64, FinePixels = 128;
constexpr float BoldGrowthInEms = 0.02f;

// Fills row after row, each as high as its tallest field.
class Page {
public:
    // None when the page is full.
    std::optional<Rect> Add(const DistanceField& field) {
        if (_x + field.width > PageSide) _x = 0, _y = _rowEnd;
        if (_y + field.height > PageSide) return std::nullopt;

        _texture->WriteDistances(field.values, field.width, _x, _y);
        constexpr float Texel = 1.f / PageSide;
        Rect uv{_x * Texel, 1 - (_y + field.height) * Texel, field.width * Texel, field.height * Texel};
        _x += field.width + Gap;
        _rowEnd = std::max(_rowEnd, _y + field.height + Gap);
        return uv;
    }

    const Held<Texture>& GetTexture() const { return _texture; }

private:
    static constexpr int Gap = 2;

    Held<Texture> _texture = Texture::CreateDistanceField(PageSide, PageSide);
    int _x = 0, _y = 0, _rowEnd = 0;
};

class Atlas {
public:
    Picture Find(Typeface& face, uint32_t glyph, bool fine, bool thicken) {
        uint64_t key = uint64_t(face.Id()) << 32 | glyph << 2 | fine << 1 | thicken;
        if (auto known = _pictures.find(key); known != _pictures.end()) return known->second;
        if (_pageCount > MaxPages || _colorCount > MaxColorGlyphs) *this = {};
        return _pictures[key] = face.IsColored() ? AddColored(face, glyph) : AddOutline(face, glyph, fine, thicken);
    }

private:
    Picture AddOutline(Typeface& face, uint32_t glyph, bool fine, bool thicken) {
        float pixels = fine ? FinePixels : CoarsePixels;
        auto field = DistanceField::Of(face.Outline(glyph, pixels), thicken ? BoldGrowthInEms * pixels : 0);
        if (field.values.empty()) return {};
        auto uv = _page ? _page->Add(field) : std::nullopt;
        if (!uv) {
            ++_pageCount;
            uv = _page.emplace().Add(field);
        }
        Rect area{field.left / pixels, field.bottom / pixels, field.width / pixels, field.height / pixels};
        return {_page->GetTexture(), *uv, area};
    }

    // A texture each: they are few, and need mipmaps.
    Picture AddColored(Typeface& face, uint32_t glyph) {
        auto [bitmap, area] = face.Picture(glyph);
        if (bitmap.Empty()) return {};
        ++_colorCount;
        return {Texture::Create(std::move(bitmap)), {0, 0, 1, 1}, area};
    }

    std::unordered_map<uint64_t, Picture> _pictures;
    std::optional<Page> _page;
    int _pageCount = 0, _colorCount = 0;
};

Atlas& Current() {
    static Atlas& atlas = *[] {
        frame.At(Stage::Reset).Subscribe(Clear).Detach();
        return new Atlas;
    }();
    return atlas;
}

} // namespace

Picture Find(Typeface& face, uint32_t glyph, float fontSize, bool bold) {
    if (face.IsColored()) return Current().Find(face, glyph, false, false);
    return Current().Find(face, glyph, fontSize > LargestCoarseSize, bold && !face.IsBold());
}

void Clear() { Current() = {}; }

} // namespace Engine::GlyphAtlas
