#include "engine/ui/text/FontCatalogue.h"
#include "engine/core/Subscription.h"
#include <algorithm>
#include <fontconfig/fontconfig.h>
#include <optional>

// Fontconfig loses a few bytes of its settings, once, when it reads them here or for text in a drawing. A program has
// only one such list, so it also names D-Bus, which a window loads and which loses a block without a session bus.
extern "C" const char* __lsan_default_suppressions() { return "leak:libfontconfig.so\nleak:libdbus-1.so"; }
extern "C" const char* __lsan_default_options() { return "print_suppressions=0"; }

namespace Engine {

namespace {

std::string FontProperty(FcPattern* font, const char* name) {
    FcChar8* text = nullptr;
    return FcPatternGetString(font, name, 0, &text) == FcResultMatch ? reinterpret_cast<const char*>(text) : "";
}

int FontNumber(FcPattern* font, const char* name) {
    int number = 0;
    FcPatternGetInteger(font, name, 0, &number);
    return number;
}

// None for a font that is slanted, very light or heavy, or of a kind that a Typeface cannot draw.
std::optional<FontCatalogue::Entry> CatalogueEntry(FcPattern* font) {
    FcBool colored = false;
    FcCharSet* characters = nullptr;
    FcPatternGetBool(font, FC_COLOR, 0, &colored);
    FcPatternGetCharSet(font, FC_CHARSET, 0, &characters);
    std::string format = FontProperty(font, FC_FONTFORMAT);
    int weight = FontNumber(font, FC_WEIGHT);
    bool drawable = characters && !colored && (format == "TrueType" || format == "CFF");
    bool plain = FontNumber(font, FC_SLANT) == FC_SLANT_ROMAN && weight >= FC_WEIGHT_BOOK && weight <= FC_WEIGHT_BOLD;
    if (!drawable || !plain) return std::nullopt;
    return FontCatalogue::Entry{FontProperty(font, FC_FILE),
                                FontProperty(font, FC_FAMILY),
                                weight >= FC_WEIGHT_DEMIBOLD,
                                {FcCharSetCopy(characters), FcCharSetDestroy}};
}

} // namespace

FontCatalogue::FontCatalogue() {
    FcConfig* config = FcInitLoadConfigAndFonts();
    if (!config) return;
    Subscription cleanUp([&] { FcConfigDestroy(config); });

    FcFontSet* fonts = FcConfigGetFonts(config, FcSetSystem);
    for (int index = 0; fonts && index < fonts->nfont; ++index)
        if (auto entry = CatalogueEntry(fonts->fonts[index])) _fonts.push_back(std::move(*entry));
    // By name, so that "Noto Sans" leads its kin and every machine makes the same choice.
    std::ranges::sort(_fonts, {}, [](const Entry& font) {
        return std::tuple(!font.family.starts_with("Noto Sans"), std::string_view(font.family),
                          std::string_view(font.path));
    });
}

const FontCatalogue::Entry* FontCatalogue::Find(std::u32string_view codes, bool bold) const {
    const Entry* best = nullptr;
    for (auto& font : _fonts) {
        if (best && font.family != best->family) break;
        if (!std::ranges::all_of(codes, [&](char32_t code) { return FcCharSetHasChar(font.characters.get(), code); }))
            continue;
        if (font.bold == bold) return &font;
        if (!best) best = &font;
    }
    return best;
}

} // namespace Engine
