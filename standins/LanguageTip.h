#pragma once
#include "engine/core/Json.h"
#include "standins/TraditionalCharacters.h"

namespace StandIns {

// A text in the five languages of the servers, from which the game takes its own. Korean is else the Phrasebook's.
// They have no Japanese, and a game in Japanese takes the simplified Chinese: with `language` "ja-JP" it finds the
// Phrasebook's Japanese there.
inline Json LanguageTip(const std::string& english, const std::string& chinese, const std::string& korean = {},
                        std::string_view language = "zh-CN") {
    return Json::Object{{"cn", InLanguage(language == "ja-JP" ? language : "zh-CN", english, chinese)},
                        {"en", english},
                        {"tw", InLanguage("zh-TW", english, chinese)},
                        {"hk", InLanguage("zh-HK", english, chinese)},
                        {"kr", korean.empty() ? InLanguage("ko-KR", english, chinese) : korean}};
}

} // namespace StandIns
