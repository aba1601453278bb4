#pragma once
#include "GameLauncher/Common/ConfigTable/KeyedTable.h"
#include "GameLauncher/Common/ConfigTable/LanguageTexts.h"
#include "foundation/Lang/Languages.h"

namespace GameLauncher {

// One text in all its languages.
struct LanguageRow {
    std::string Key;
    LanguageTexts Langs;
    std::string ToString() const;
};

// A game's own texts: those of its package at first, and later its server's.
class LanguageTable : public KeyedTable<LanguageRow, &LanguageRow::Key> {
public:
    // Raises an Error for a malformed row, and for a key or a language that comes twice.
    explicit LanguageTable(std::string_view json = "[]");
    // Takes these rows in place of its own, unless there are none. That is logged, and so is a key that comes twice.
    void ReplaceRows(const std::vector<LanguageRow>& rows, const std::string& logTag);
};

// Serves such a table to Languages, in English where a text lacks the language.
class LanguageTableProvider : public ILangProvider {
public:
    explicit LanguageTableProvider(Held<const LanguageTable> table);

    std::string ProviderName() const { return "LanguageTableProvider"; }
    int SortingOrder() const override { return 1; }
    std::optional<std::string> Get(const std::string& key, const std::string& language) const override;
    // The language codes that the table's first row had when the provider was made.
    const std::vector<std::string>& SupportLangs() const { return _supports; }

private:
    Held<const LanguageTable> _table;
    std::vector<std::string> _supports;
};

} // namespace GameLauncher
