#pragma once
#include "standins/StandInsModule.h"
#include <string>

namespace StandIns {

// Word by word, so a character by itself gets its commonest traditional form. Any thread may ask.
std::string ToTraditionalCharacters(std::string_view simplified);

// The stand-ins speak Chinese to "zh-CN", the same to "zh-TW" and "zh-HK" in the characters and words of the place,
// what the Phrasebook has to "ja-JP" and "ko-KR", else English. A text given twice, such as a song's words, is not
// translated.
std::string InLanguage(std::string_view language, std::string_view english, std::string_view chinese);

} // namespace StandIns
