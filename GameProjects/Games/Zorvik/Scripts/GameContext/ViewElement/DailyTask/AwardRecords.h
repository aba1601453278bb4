#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopRecords.h"

namespace Zorvik {

struct AwardInfo {
    ZorvikItemType itemType{};
    std::string itemId, title;
    int number = 0;
    FIELDS(itemType, itemId, title, number)
};

// The balance after a claim, and what it has brought.
struct PostReceiveResponseData {
    int64_t driedFish = 0;
    std::vector<AwardInfo> awards;
    FIELDS(driedFish, awards)
};

} // namespace Zorvik
