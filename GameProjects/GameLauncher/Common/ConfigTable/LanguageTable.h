#pragma once
#include "GameLauncher/Common/ConfigTable/KeyedTable.h"
#include "GameLauncher/Common/ConfigTable/LanguageTexts.h"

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
    static constexpr auto ProviderName = "LanguageTableProvider";

    // Raises an Error for a malformed row, and for a key or a language that comes twice.
    explicit LanguageTable(std::string_view json = "[]");
    // Takes these rows in place of its own, unless there are none. That is logged, and so is a key that comes twice.
    void ReplaceRows(const std::vector<LanguageRow>& rows, const std::string& logTag);
};

} // namespace GameLauncher
