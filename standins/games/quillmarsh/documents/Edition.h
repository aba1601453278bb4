#pragma once
#include "standins/songbook/Song.h"

namespace StandIns::Marsh {

// What the game's two documents depend on.
struct Edition {
    // As requests name it, or "ja-JP".
    std::string language;
    // Every level has ten seconds, and energy returns in five.
    bool hurried = false;

    Tongue Lyrics() const { return TongueFor(language); }
    int SecondsForEnergy() const { return hurried ? 5 : 120; }

    auto operator<=>(const Edition&) const = default;
};

} // namespace StandIns::Marsh
