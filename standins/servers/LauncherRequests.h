#pragma once
#include "standins/servers/GameServer.h"

namespace StandIns {

struct ResourceVersion {
    int id = 1;
    std::string matchedAppVersion = "3.0.0";
    // 1 forces the update.
    int updateType = 0;
    std::string updateContent, url;
    FIELDS(id, matchedAppVersion, updateType, updateContent, url)
};

struct Emote {
    int64_t userId = 0, emoteId = 0, roomId = 0;
    std::string source, type;
    FIELDS(userId, emoteId, roomId, source, type)
};

// The game server's requests that belong to no single game, for the user who is logged in.
class LauncherRequests {
public:
    LauncherRequests(GameServer& server, const UserRecord& user);

    // By package: "Common" for the lobby, else the game's name. One that is not here is answered with the defaults.
    std::map<std::string, ResourceVersion> versions;
    // For the games' servers, which tell their rooms. The exit has the user and the game's name in lower case.
    Event<const Emote&> emotePosted;
    Event<int64_t, const std::string&> exited;
};

} // namespace StandIns
