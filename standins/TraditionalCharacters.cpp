#include "standins/TraditionalCharacters.h"
#include <opencc.h>

namespace StandIns {

std::string ToTraditionalCharacters(std::string_view simplified) {
    // Taiwan's forms, which people write; the plain table has the dictionaries' 爲, 羣 and 喫.
    static const opencc::SimpleConverter converter("s2tw.json");
    return converter.Convert(std::string(simplified));
}

std::string InLanguage(std::string_view language, std::string_view english, std::string_view chinese) {
    if (!language.starts_with("zh")) return std::string(english);
    return language == "zh-CN" ? std::string(chinese) : ToTraditionalCharacters(chinese);
}

} // namespace StandIns
