#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMRecords.h"
#include "Zorvik/Scripts/GameContext/Match/TrtcConfig.h"
#include "kits/data/User.h"

namespace Zorvik {

// What the client needs to play the guide's fight by itself.
struct NewGuideGameResponseData {
    User user;
    std::string trtcRoomId;
    TrtcConfig trtcConfig;
    std::vector<IM_SingSnippetInfo> firstSingCardSnippets, secondSingCardSnippets;
    FIELDS(user, trtcRoomId, trtcConfig, firstSingCardSnippets, secondSingCardSnippets)
};

} // namespace Zorvik
