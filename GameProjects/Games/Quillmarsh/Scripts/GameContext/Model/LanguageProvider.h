#pragma once
#include "GameProjects/Games/Quillmarsh/Scripts/Config/Tables.h"
#include "foundation/Lang/Languages.h"

namespace Quillmarsh {

// Serves the game's own table to Languages, in English where a text lacks the language.
class LanguageProvider : public ILangProvider {
public:
    explicit LanguageProvider(Held<Tables> tables) : _tables(std::move(tables)) {}

    std::string ProviderName() const { return "LanguageTableProvider"; }
    int SortingOrder() const override { return 1; }
    std::optional<std::string> Get(const std::string& key, const std::string& language) const override;
    // The language codes of the table's first row.
    std::vector<std::string> SupportLangs() const {
        auto& rows = _tables->TbLanguageConfig.DataList();
        return rows.empty() ? std::vector<std::string>() : rows[0].Langs.Keys();
    }

private:
    Held<Tables> _tables;
};

} // namespace Quillmarsh
