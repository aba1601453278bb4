#pragma once
#include "GameLauncher/LauncherModule.h"
#include "kits/data/User.h"

namespace GameLauncher {

// A room message on its way out.
template <class Content> struct IMSendData {
    std::string action;
    int roomId = 0;
    std::optional<std::string> roomCode = "0";
    // "android" or "ios".
    std::string client;
    // Milliseconds since the epoch.
    int64_t sendTime = 0;
    std::optional<std::string> roomType = "chatRoom";
    int minIMVersion = 1;
    User sender;
    Content content;
    FIELDS(action, roomId, roomCode, client, sendTime, roomType, minIMVersion, sender, content)
};

// What the contents of room messages derive from.
struct IMSendContentBase {};

struct IMSendContentChat : IMSendContentBase {
    int64_t userId = 0;
    std::string message;
    FIELDS(userId, message)
};

} // namespace GameLauncher
