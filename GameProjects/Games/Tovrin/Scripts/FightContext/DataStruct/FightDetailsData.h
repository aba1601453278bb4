#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/core/Enum.h"
#include "kits/data/User.h"
#include <array>

namespace Tovrin {

ENUM(EGameResult, Win, Fail, Tie)

struct FightDetailData {
    Kesto::Kit::DataStruct::User user;
    int spriteId = 0, totalScore = 0, correctNum = 0, maxComboNum = 0;
};

// What the last screen of a battle shows.
struct FightDetailsData {
    EGameResult gameResult = EGameResult::Win;
    // The user, then the rival.
    std::array<FightDetailData, 2> detailDataArray;
};

} // namespace Tovrin
