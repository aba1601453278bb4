#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/HomeRecords.h"

namespace Zorvik {

struct CatSkinConfigData;

// A cat on a stage, or among the player's own.
struct DB_CatActorData {
    // Its camp's.
    int RankNum = 0;
    std::string CatSkinTableId;
    User UserData;
    // Only the player's cat on the stage of the player's camp has it.
    std::optional<HomeUserInfoData> SelfUserInfoData;

    // Null for a cat that the table lacks.
    const Zorvik::CatSkinConfigData* CatSkinConfigData() const;
};

// A camp's stage.
struct DB_StageData {
    int RankNum = 0, PassCatNum = 0;
    ZorvikDefines::EnumMBTIType EnumMbtiType{};
    // The player's cat, in the player's camp; and everybody else's.
    std::optional<DB_CatActorData> UserCatActorData;
    std::vector<DB_CatActorData> DbCatActorDataList;
};

} // namespace Zorvik
