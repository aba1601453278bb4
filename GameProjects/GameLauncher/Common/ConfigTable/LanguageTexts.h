#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/OrderedMap.h"
#include <array>
#include <optional>
#include <string>

// The texts of one row, in a game's language table and in the common one.
namespace GameLauncher {

// By their language codes.
using LanguageTexts = OrderedMap<std::string, std::string>;

// From the pairs of code and text that a packaged table holds. Raises an Error for a language that comes twice.
LanguageTexts ReadTexts(const std::string& key, const std::vector<std::array<std::string, 2>>& pairs);
// In English where the row lacks the language; none when it has neither.
std::optional<std::string> TextIn(const LanguageTexts& texts, const std::string& language);

} // namespace GameLauncher
