#pragma once
#include "engine/core/Json.h"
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

    // What a game's room is told when this user sends it. One of the results is drawn.
    Json Message(int64_t userId, int seconds, Random& random) const;
};

namespace EmoteId {
enum { Laugh = 1, Love, Cry, Sing, Die };
}

inline constexpr HostEmote HostEmotes[] = {
    {EmoteId::Laugh, "laugh", "Laugh", "大笑"},
    {EmoteId::Love, "love", "Love", "比心"},
    {EmoteId::Cry, "cry", "Cry", "哭哭"},
    {EmoteId::Sing, "sing", "Sing", "唱歌"},
    {EmoteId::Die, "dice", "Roll a die", "掷骰子", 6},
};

// Null for any other id.
const HostEmote* FindEmote(int64_t id);

// Writes the movie, its atlas and its results into the folder. False for any other id.
bool UnpackEmote(int id, const std::string& contentFolder, const std::string& folder);

} // namespace StandIns
