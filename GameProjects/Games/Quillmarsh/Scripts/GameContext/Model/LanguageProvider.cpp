/*
 * Finds a text by key in the game's table: first in the language asked for, then in English.
 */
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Model/LanguageProvider.h"

namespace Quillmarsh {

std::optional<std::string> LanguageProvider::Get(const std::string& key, const std::string& language) const {
    constexpr auto DefaultLang = "en";
    auto* row = _tables->TbLanguageConfig.GetOrDefault(key);
    if (!row) return std::nullopt;
    if (auto text = row->Langs.ValueOr(language); !text.empty()) return text;
    auto* english = row->Langs.Find(DefaultLang);
    // If English itself was asked for and is empty, the answer is nullopt.
    return english && language != DefaultLang ? std::optional(*english) : std::nullopt;
}

} // namespace Quillmarsh
