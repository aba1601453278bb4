#pragma once
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Fields.h"

namespace Zorvik {

// PENDING: the other messages of the team's room.
struct IM_MatchSuccess {
    std::string levelId;
    // The fight's room, group and voice room.
    int roomId = 0;
    std::string imGroupId, trtcRoomId;
    std::string iosResourceUrl, androidResourceUrl;
    FIELDS(levelId, roomId, imGroupId, trtcRoomId, iosResourceUrl, androidResourceUrl)

    const std::string& GetGameResourceUrl() const { return androidResourceUrl; }
};

} // namespace Zorvik
