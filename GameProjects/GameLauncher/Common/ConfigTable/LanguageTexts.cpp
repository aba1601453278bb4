/*
 * Builds a row's texts from its packaged pairs, and picks the one to show for a language.
 */
#include "GameLauncher/Common/ConfigTable/LanguageTexts.h"
#include "engine/core/Error.h"
#include "engine/core/Format.h"

namespace GameLauncher {

LanguageTexts ReadTexts(const std::string& key, const std::vector<std::array<std::string, 2>>& pairs) {
    LanguageTexts texts;
    for (auto& [code, text] : pairs)
        if (!texts.Add(code, text)) throw Error(Format("The text {} has {} twice", key, code));
    return texts;
}

std::optional<std::string> TextIn(const LanguageTexts& texts, const std::string& language) {
    constexpr auto Fallback = "en";
    // An empty text counts as lacking: with zh "" and en "Hi", asking for zh gives "Hi".
    if (auto text = texts.ValueOr(language); !text.empty()) return text;
    auto* english = texts.Find(Fallback);
    return english && language != Fallback ? std::optional(*english) : std::nullopt;
}

} // namespace GameLauncher
