#pragma once
#include "GameProjects/GameLauncher/Common/CommonLanguage/TbCommonLanguage.h"
#include "foundation/Lang/Languages.h"

namespace GameLauncher {

// Answers from the common table, in English where a text lacks the language.
class LanguageProvider : public ILangProvider {
public:
    explicit LanguageProvider(TbCommonLanguage table) : _table(std::move(table)) {}

    int SortingOrder() const override { return 1; }
    std::optional<std::string> Get(const std::string& key, const std::string& language) const override;

private:
    TbCommonLanguage _table;
};

} // namespace GameLauncher
