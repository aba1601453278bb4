/*
 * Finds and opens the fonts installed on the system, and keeps each opened typeface for later
 * calls. Sans and Emoji ask for fixed file names, while Covering searches a catalogue for a font
 * that has the given codes. All go through Open, and callers get bare pointers that the cache
 * owns.
 */
#include "engine/ui/text/SystemFonts.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Format.h"
#include "engine/ui/text/FontCatalogue.h"
#include "engine/ui/text/TextSettings.h"
#include <filesystem>
#include <map>

namespace Engine::SystemFonts {

namespace {

namespace fs = std::filesystem;

const std::vector<std::string> UsualFolders{"/usr/share/fonts", "/usr/local/share/fonts", "/system/fonts"};

std::vector<std::string> chosenFolders;
// By file and the ending of the family's name.
std::map<std::pair<std::string_view, std::string_view>, std::shared_ptr<Typeface>> opened;

// `file` is a path, or a name to look for. Both texts must last as long as `opened` has them.
Typeface* Open(std::string_view file, std::string_view family) {
    // The entry is made before the file is opened and stays empty on failure. A missing font is
    // thus logged once and afterwards returns null without another search.
    auto [entry, isNew] = opened.try_emplace({file, family});
    try {
        if (isNew) entry->second = Typeface::FromFile(file.contains('/') ? std::string(file) : FindFile(file), family);
    } catch (const Error& error) {
        EngineLog::Error(Format("The font {} cannot be used: {}", file, error.what()));
    }
    return entry->second.get();
}

std::string_view RegionOf(std::string_view language) {
    if (language == "ja") return "CJK JP";
    if (language == "ko") return "CJK KR";
    if (language == "zh-tw") return "CJK TC";
    if (language == "zh-hk") return "CJK HK";
    return "CJK SC";
}

} // namespace

// Falls back to the regular weight if the bold file cannot be used, and is null if neither can.
Typeface* Sans(bool bold) {
    std::string_view region = RegionOf(TextSettings::Language());
    Typeface* face = bold ? Open("NotoSansCJK-Bold.ttc", region) : nullptr;
    return face ? face : Open("NotoSansCJK-Regular.ttc", region);
}

Typeface* Emoji() { return Open("NotoColorEmoji.ttf", ""); }

Typeface* Covering(std::u32string_view codes, bool bold) {
    // With chosen folders, other installed fonts are left out.
    if (!chosenFolders.empty()) return nullptr;
    // Never destroyed, because the keys of `opened` point into its paths and family names.
    static const FontCatalogue& catalogue = *new FontCatalogue;
    auto* font = catalogue.Find(codes, bold);
    return font ? Open(font->path, font->family) : nullptr;
}

std::string FindFile(std::string_view name) {
    for (auto& folder : chosenFolders.empty() ? UsualFolders : chosenFolders) {
        std::error_code error;
        // A folder that cannot be opened gives an end iterator and is passed over. The first match
        // in folder order wins.
        fs::recursive_directory_iterator entry(folder, fs::directory_options::skip_permission_denied, error), end;
        for (; entry != end; entry.increment(error))
            if (entry->path().filename() == name) return entry->path();
    }
    throw Error("It is not installed");
}

void SetFolders(std::vector<std::string> folders) {
    chosenFolders = std::move(folders);
    // This releases the cache's typefaces, so pointers handed out earlier must not be used any
    // more. Failed entries go as well, which lets their files be looked for again.
    opened.clear();
    TextSettings::Refresh();
}

} // namespace Engine::SystemFonts
