#pragma once
#include "engine/core/Json.h"
#include "standins/TraditionalCharacters.h"

namespace StandIns {

// A text in the five languages of the servers, from which the game takes its own. Korean is else the Phrasebook's.
inline Json LanguageTip(const std::string& english, const std::string& chinese, const std::string& korean = {}) {
    auto traditional = ToTraditionalCharacters(chinese);
    return Json::Object{{"cn", chinese},
                        {"en", english},
                        {"tw", traditional},
                        {"hk", traditional},
                        {"kr", korean.empty() ? InLanguage("ko-KR", english, chinese) : korean}};
}

} // namespace StandIns
