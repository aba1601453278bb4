#pragma once
#include "engine/io/Random.h"
#include "standins/StandInsModule.h"
#include <string>

namespace StandIns {

struct HostEmote {
    int id;
    // In the names of its files.
    const char* name;
    const char *english, *chinese;
    // How many pictures may follow its movie: "dice_1.png" to "dice_6.png".
    int results = 0;

    // One of those; empty if there are none.
    std::string DrawResult(Random& random) const;
};

inline constexpr HostEmote HostEmotes[] = {
    {1, "laugh", "Laugh", "大笑"},
    {2, "love", "Love", "比心"},
    {3, "cry", "Cry", "哭哭"},
    {4, "sing", "Sing", "唱歌"},
    {5, "dice", "Roll a die", "掷骰子", 6},
};

// Writes the movie, its atlas and its results into the folder. False for any other id.
bool UnpackEmote(int id, const std::string& contentFolder, const std::string& folder);

} // namespace StandIns
