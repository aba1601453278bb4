#include "GameProjects/GameLauncher/Common/CommonLanguage/LanguageProvider.h"

namespace GameLauncher {

std::optional<std::string> LanguageProvider::Get(const std::string& key, const std::string& language) const {
    constexpr auto fallback = "en";
    auto* row = _table.GetOrDefault(key);
    if (!row) return std::nullopt;
    if (auto text = row->Langs.ValueOr(language); !text.empty()) return text;
    if (language == fallback || !row->Langs.Contains(fallback)) return std::nullopt;
    return row->Langs.ValueOr(fallback);
}

std::vector<std::string> LanguageProvider::SupportLangs() const {
    std::vector<std::string> codes;
    if (_table.DataList().empty()) return codes;
    for (auto& [code, text] : _table.DataList().front().Langs) codes.push_back(code);
    return codes;
}

} // namespace GameLauncher
