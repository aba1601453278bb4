#pragma once
#include "GameLauncher/Common/CommonLanguage/TbCommonLanguage.h"
#include "foundation/Lang/Languages.h"

namespace GameLauncher {

// Answers from the common table, in English where a text lacks the language.
class LanguageProvider : public ILangProvider {
public:
    explicit LanguageProvider(Held<const TbCommonLanguage> table) : _table(std::move(table)) {}

    std::string ProviderName() const { return "CommonLanguageProvider"; }
    int SortingOrder() const override { return 1; }
    std::optional<std::string> Get(const std::string& key, const std::string& language) const override;
    // The language codes of the table's first row, in its order.
    std::vector<std::string> SupportLangs() const;
    // The table is not searched by text: this adds no key.
    void FindKey(const std::string& /*text*/, const std::string& /*language*/,
                 std::vector<std::string>& /*keys*/) const {}

private:
    Held<const TbCommonLanguage> _table;
};

} // namespace GameLauncher
