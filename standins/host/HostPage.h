#pragma once
#include "standins/StandInsModule.h"
#include <functional>
#include <string>
#include <vector>

namespace StandIns {

// Whatever is empty is left out.
struct HostRow {
    // Before the picture: a place in a ranking.
    std::string place;
    // A URL of the picture server.
    std::string picture;
    // The detail stands below the title, the value at the right.
    std::string title, detail, value;
    // The key's label. It is grey without `press`; without a key, the whole row is pressed.
    std::string key;
    std::function<void()> press;
    // As the user's own place is.
    bool highlighted = false;
};

// One of the host's own screens: a web page, a ranking, the emotes.
struct HostPage {
    enum class Kind {
        // Fills the display, and the game is told that it is covered.
        Page,
        // Rises from the bottom. A press on a row, or beside it, closes it.
        Sheet,
        // Lies below the others and leaves the game's tab bar free. It has no back key.
        Tab,
    };

    std::string title;
    // Above the rows.
    std::string text;
    std::vector<HostRow> rows;
    Kind kind = Kind::Page;
    // The address of a web page.
    std::string link;
    // However it is closed.
    std::function<void()> onClosed;
};

} // namespace StandIns
