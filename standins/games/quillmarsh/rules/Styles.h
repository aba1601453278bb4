#pragma once
#include "standins/games/quillmarsh/rules/Levels.h"
#include <string_view>

namespace StandIns::Marsh {

// A style of music, and the series of postcards that is named after it.
struct Style {
    std::string_view english, chinese;
    // In all styles together.
    int passesToOpen;
    bool isNew;
    // For the full series: "ITEM,COUNT;ITEM,COUNT".
    std::string_view seriesAward;
};

// For the ids 1 to StyleCount.
inline const Style& StyleOf(int id) {
    static constexpr Style styles[StyleCount] = {
        {"The 2000s", "千禧年代", 0, false, "18,100;1,1"},
        {"The 90s", "九十年代", 3, false, "18,100;5,2;9,1"},
        {"The 70s and 80s", "七八十年代", 8, false, "18,150;3,2;16,1;10,1"},
        {"New Sounds", "当红新声", 15, true, "18,200;1,2;2,2;4,2;17,1"},
    };
    return styles[id - 1];
}

} // namespace StandIns::Marsh
