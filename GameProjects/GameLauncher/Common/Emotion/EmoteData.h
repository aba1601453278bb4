#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/OrderedMap.h"
#include "kits/data/LanguageTextTip.h"

namespace GameLauncher {

// An emote that somebody has sent to the room.
struct IM_EMOTE {
    int emoteId = 0;
    int64_t userId = 0;
    // The picture that follows the animation, such as a die's number; empty for none.
    std::string resultFileName;
    // How many seconds that picture stays.
    int64_t duration = 0;
    FIELDS(emoteId, userId, resultFileName, duration)
};

// What the host's emote panel answers.
struct EmoteData {
    int emoteId = 0;
    // The cover is a picture's URL.
    std::string type, cover;
    // 1 for yes.
    int isLock = 0, isNew = 0;
    LanguageTextTip name;
    FIELDS(emoteId, type, cover, isLock, isNew, name)
};

// An emote as the catalogue has it.
struct Emotion {
    std::string emoteId, type, cover;
    int isLock = 0, isNew = 0;
    OrderedMap<std::string, std::string> data;
    FIELDS(emoteId, type, cover, isLock, isNew, data)
};

} // namespace GameLauncher
