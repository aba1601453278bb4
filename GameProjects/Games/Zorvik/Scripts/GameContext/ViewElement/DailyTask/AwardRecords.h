#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopRecords.h"

namespace Zorvik {

struct AwardInfo {
    ZorvikItemType itemType{};
    std::string itemId, title;
    int number = 0;
    FIELDS(itemType, itemId, title, number)

    std::string ToString() const { return TextOfFields(*this); }
};

// The balance after a claim, and what it has brought.
struct PostReceiveResponseData {
    int64_t driedFish = 0;
    std::vector<AwardInfo> awards;
    FIELDS(driedFish, awards)

    std::string ToString() const { return TextOfFields(*this); }
};

} // namespace Zorvik
