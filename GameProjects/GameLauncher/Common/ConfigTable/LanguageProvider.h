#pragma once
#include "GameLauncher/Common/ConfigTable/LanguageTexts.h"
#include "foundation/Lang/Languages.h"

namespace GameLauncher {

// Serves a table of texts to Languages, in English where a text lacks the language. It is the TbCommonLanguage that all
// games share, or a game's own LanguageTable.
template <class Table> class LanguageProvider : public ILangProvider {
public:
    explicit LanguageProvider(Held<const Table> table) : _table(std::move(table)) {
        if (!_table->DataList().empty()) _supports = _table->DataList().front().Langs.Keys();
    }

    std::string ProviderName() const { return Table::ProviderName; }
    int SortingOrder() const override { return 1; }
    std::optional<std::string> Get(const std::string& key, const std::string& language) const override {
        auto* row = _table->GetOrDefault(key);
        return row ? TextIn(row->Langs, language) : std::nullopt;
    }
    // The language codes that the table's first row had when the provider was made.
    const std::vector<std::string>& SupportLangs() const { return _supports; }
    // The table is not searched by text: this adds no key.
    void FindKey(const std::string& /*text*/, const std::string& /*language*/,
                 std::vector<std::string>& /*keys*/) const {}

private:
    Held<const Table> _table;
    std::vector<std::string> _supports;
};

} // namespace GameLauncher
