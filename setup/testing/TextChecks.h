#pragma once
#include <string>
#include <vector>

// Checks of a game's texts, for its tests: EXPECT_THAT(IncompleteTexts("Quillmarsh", "tblanguageconfig"), IsEmpty()).
// Each gives a line for every mistake.
namespace GameLauncher {

// The texts of the package's table that lack one of the six languages, or whose placeholders differ in number.
std::vector<std::string> IncompleteTexts(const std::string& package, const std::string& table);

// The lang-keys in the package's layouts and scenes that its table lacks, or for a CommonLanguageText the common one.
// The game's classes must be registered, and the game not running.
std::vector<std::string> UnknownLangKeys(const std::string& package, const std::string& table);

} // namespace GameLauncher
