#pragma once
#include "engine/core/Json.h"
#include "standins/StandInsModule.h"
#include <map>

namespace StandIns {

// A row of a game's packed table of texts, by language: "en", "zh-tw".
inline std::map<std::string, std::string> TextsByLanguage(const Json& row) {
    std::map<std::string, std::string> texts;
    for (auto& pair : row["langs"].Items()) texts[pair.Items().at(0).AsText()] = pair.Items().at(1).AsText();
    return texts;
}

} // namespace StandIns
