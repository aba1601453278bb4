/*
 * Holds what the host reports about a recognised song and turns it into one line of text for
 * display or logs.
 */
#pragma once
#include "engine/core/Fields.h"
#include "engine/core/Strings.h"

namespace Kesto::Kit::TRTCBridge {

struct HummingName {
    std::string name;
    FIELDS(name)

    std::string ToString() const { return name; }
};

// A song that the host has recognised.
struct HummingOne {
    std::string title, language;
    std::vector<HummingName> artists;
    HummingName album;
    FIELDS(title, language, artists, album)

    // "Title-Artist,Artist(Album)".
    std::string ToString() const {
        // Without artists the line becomes "Title-(Album)"; the dash and the brackets stay even
        // when there is nothing to put there.
        std::vector<std::string> names;
        for (auto& artist : artists) names.push_back(artist.name);
        return title + "-" + Engine::Join(names, ",") + "(" + album.name + ")";
    }
};

} // namespace Kesto::Kit::TRTCBridge
