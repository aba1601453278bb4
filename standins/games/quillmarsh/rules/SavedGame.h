#pragma once
#include "engine/core/Fields.h"
#include "standins/StandInsModule.h"
#include <cstdint>
#include <string>

namespace StandIns::Marsh {

// The two records that the game keeps on the server. Both are empty for a new user.
enum class RecordKey { BaseData, KeyItems };

// The server stores them as the game has written them, and reads nothing but their versions.
class SavedGame {
public:
    const std::string& Text(RecordKey key) const { return key == RecordKey::BaseData ? _baseData : _keyItems; }
    // Posts overtake each other: false, and nothing stored, for a text older than the stored one. Raises JsonError for
    // one that is no record.
    bool Store(RecordKey key, const std::string& text);

    FIELDS((_baseData, "baseData"), (_keyItems, "keyItems"))

private:
    std::string _baseData, _keyItems;
};

// The record of a user who is past all guides, stands at `level` in every style and has three of each prop.
std::string RecordAtLevel(int level, int energy, int acorns, int64_t unixSeconds, int secondsForEnergy);

} // namespace StandIns::Marsh
