#pragma once
#include "standins/StandInsModule.h"
#include <span>
#include <string_view>

namespace StandIns {

// One of the town's cats.
struct Singer {
    static constexpr int Highest = 1, Lowest = 4;

    int id;
    std::string_view english, simplified, traditional, korean;
    // Which cat it is, for a picture: "tabby".
    std::string_view coat;
    // The pitch that the voice likes best. It takes any tune in the octave that lies nearest.
    int middle;
    // As a score defines an instrument.
    std::string_view voice;
};

// All four, from the highest voice to the lowest.
std::span<const Singer> Singers();
// Raises an Error for an id that none has.
const Singer& SingerOf(int id);

} // namespace StandIns
