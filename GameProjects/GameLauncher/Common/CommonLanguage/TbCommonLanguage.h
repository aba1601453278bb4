#pragma once
#include "GameLauncher/Common/ConfigTable/KeyedTable.h"
#include "GameLauncher/Common/ConfigTable/LanguageTexts.h"

namespace GameLauncher {

// One text in all its languages.
struct CommonLanguage {
    std::string Key;
    // Its name for people.
    std::string StringKey;
    LanguageTexts Langs;

    std::string ToString() const;
};

// The texts that all games share.
class TbCommonLanguage : public KeyedTable<CommonLanguage, &CommonLanguage::Key> {
public:
    static constexpr auto ProviderName = "CommonLanguageProvider";

    TbCommonLanguage() = default;
    // Raises an Error for a malformed row, and for a key or a language that comes twice.
    explicit TbCommonLanguage(std::string_view json);
};

} // namespace GameLauncher
