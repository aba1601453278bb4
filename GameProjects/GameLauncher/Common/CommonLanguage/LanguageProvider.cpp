/*
 * Finds the row by its key and then the text by language. An unknown key gives nullopt, not an
 * empty text.
 */
#include "GameLauncher/Common/CommonLanguage/LanguageProvider.h"

namespace GameLauncher {

std::optional<std::string> LanguageProvider::Get(const std::string& key, const std::string& language) const {
    auto* row = _table->GetOrDefault(key);
    return row ? TextIn(row->Langs, language) : std::nullopt;
}

std::vector<std::string> LanguageProvider::SupportLangs() const {
    // Languages that only later rows have are not listed.
    return _table->DataList().empty() ? std::vector<std::string>() : _table->DataList().front().Langs.Keys();
}

} // namespace GameLauncher
