/*
 * Reads a package's text table from the packed content into a map of keys and languages, and gives
 * a line for each mistake it finds. One check goes through the table itself, comparing each
 * language with English. The other loads the package's layouts and scenes and looks up the keys
 * that their texts use. An empty result means that nothing was found.
 */
#include "setup/testing/TextChecks.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguageText.h"
#include "GameLauncher/Common/CommonLanguage/CommonTables.h"
#include "engine/assets/AssetPackage.h"
#include "engine/assets/Assets.h"
#include "engine/assets/PackageContents.h"
#include "engine/assets/testing/PackedContent.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include "engine/scene/Template.h"
#include "foundation/Lang/LanguageText.h"
#include "standins/OwnFiles.h"
#include <algorithm>

namespace GameLauncher {
namespace {

// By key, then by language.
std::map<std::string, std::map<std::string, std::string>> ReadTexts(const std::string& package,
                                                                    const std::string& table) {
    std::map<std::string, std::map<std::string, std::string>> texts;
    auto rows = Json::Parse(StandIns::ReadPackedFile(Testing::PackedContent(), package, table));
    for (auto& row : rows.Items()) {
        // The entry is made before its languages are read, so that a key without texts still
        // counts as known, while each language is reported as missing.
        auto& byLanguage = texts[row["Key"].AsText()];
        for (auto& [code, text] : row["langs"].As<std::vector<std::array<std::string, 2>>>()) byLanguage[code] = text;
    }
    return texts;
}

} // namespace

std::vector<std::string> IncompleteTexts(const std::string& package, const std::string& table) {
    std::vector<std::string> mistakes;
    for (auto& [key, text] : ReadTexts(package, table)) {
        for (auto language : EnumValues<ELanguage>()) {
            auto code = Languages::GetLanguage(language);
            // Looking up a language that the row lacks adds an empty text, so missing and blank
            // are reported alike. Only the opening brackets are compared: "[0] of [1]" against an
            // English "[0]" is 2 to 1 and a mistake, but "[1]" against "[0]" passes.
            if (text[code].empty())
                mistakes.push_back(Format("{} has no text in {}", key, code));
            else if (std::ranges::count(text[code], '[') != std::ranges::count(text["en"], '['))
                mistakes.push_back(Format("{} has other placeholders in {} than in en", key, code));
        }
    }
    return mistakes;
}

std::vector<std::string> UnknownLangKeys(const std::string& package, const std::string& table) {
    Testing::UseContent({Assets::CommonPackage, package});
    auto own = ReadTexts(package, table);
    CommonTables common;
    // The common class is tested first, so that its key is not sought in the package's own table.
    // A LanguageBehaviour of neither class passes as known.
    auto isKnown = [&](Ref<LanguageBehaviour> text) {
        if (text.As<CommonLanguageText>()) return bool(common.TbCommonLanguage.GetOrDefault(text->LangKey()));
        return !text.As<LanguageText>() || own.contains(text->LangKey());
    };

    std::vector<std::string> mistakes;
    for (auto& asset : Assets::FindPackage(package)->Contents()->Infos()) {
        if (asset.kind != "layout" && asset.kind != "scene") continue;
        auto layout = Assets::Load<Template>(asset.address).Get<Template>();
        // Inactive objects count too, or the texts of a page that starts hidden would go
        // unchecked.
        for (auto& text : layout->Root()->GetAllInChildren<LanguageBehaviour>(Search::IncludeInactive))
            if (!text->LangKey().empty() && !isKnown(text))
                mistakes.push_back(Format("{}: there is no text {}", asset.source, text->LangKey()));
    }
    return mistakes;
}

} // namespace GameLauncher
