#pragma once
#include "standins/StandInsModule.h"
#include <span>
#include <string_view>

namespace StandIns {

struct Translation {
    std::string_view english, japanese, korean;
};

// What the host and the servers say, for InLanguage. Their code holds the English and the Chinese; a phrase is found
// here by its English, to the letter.
std::span<const Translation> Phrasebook();

} // namespace StandIns
