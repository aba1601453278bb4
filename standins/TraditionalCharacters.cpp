#include "standins/TraditionalCharacters.h"
#include "standins/Phrasebook.h"
#include <algorithm>
#include <opencc.h>

namespace StandIns {

std::string ToTraditionalCharacters(std::string_view simplified) {
    // Taiwan's forms, which people write; the plain table has the dictionaries' 爲, 羣 and 喫.
    static const opencc::SimpleConverter converter("s2tw.json");
    return converter.Convert(std::string(simplified));
}

std::string InLanguage(std::string_view language, std::string_view english, std::string_view chinese) {
    if (language == "zh-CN") return std::string(chinese);
    if (language.starts_with("zh")) return ToTraditionalCharacters(chinese);

    auto phrase = std::ranges::find(Phrasebook(), english, &Translation::english);
    if (phrase == Phrasebook().end() || english == chinese) return std::string(english);
    return std::string(language == "ja-JP" ? phrase->japanese : language == "ko-KR" ? phrase->korean : english);
}

} // namespace StandIns
