#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/core/Fields.h"
#include "kits/data/LanguageTextTip.h"
#include <vector>

namespace Tovrin {

// The room messages that come before a battle. Times are the server's milliseconds; flags are 1 for yes.

struct IM_TrtcConfig {
    // The signature admits this user to the voice room, and is never for a log.
    std::string sdkAppId, userSig, logLevel;
    FIELDS(sdkAppId, userSig, logLevel)
};

struct IM_MATCHRESULT {
    std::string matchId;
    int roomId = 0;
    std::string imGroupId, trtcRoomId;
    IM_TrtcConfig trtcConfig;
    int64_t confirmStartTime = 0, confirmEndTime = 0;
    int needConfirm = 0;
    FIELDS(matchId, roomId, imGroupId, trtcRoomId, trtcConfig, confirmStartTime, confirmEndTime, needConfirm)
};

struct IM_MATCHCONFIRM {
    int roomId = 0;
    int64_t updateTime = 0;
    std::vector<int64_t> confirmUserIds;
    FIELDS(roomId, updateTime, confirmUserIds)
};

struct IM_MATCHCANCEL {
    int roomId = 0;
    std::vector<int64_t> cancelUserId;
    std::string reason;
    FIELDS(roomId, cancelUserId, reason)
};

struct IM_MATCHFAILED {
    std::string reason;
    FIELDS(reason)
};

struct IM_SEASONSTART {
    int seasonId = 0;
    Kesto::Kit::DataStruct::LanguageTextTip tips;
    FIELDS(seasonId, tips)
};

struct IM_SelectSpriteUserInfo {
    int64_t userId = 0;
    std::vector<int> availableSpriteIds;
    FIELDS(userId, availableSpriteIds)
};

struct IM_SELECTSPRITE {
    std::string playId;
    int msgSeq = 0;
    int64_t selectStartTime = 0, selectEndTime = 0;
    std::vector<IM_SelectSpriteUserInfo> players;
    // All the sounds of the battle, to be preloaded.
    std::vector<std::string> audioUrls;
    FIELDS(playId, msgSeq, selectStartTime, selectEndTime, players, audioUrls)
};

} // namespace Tovrin
