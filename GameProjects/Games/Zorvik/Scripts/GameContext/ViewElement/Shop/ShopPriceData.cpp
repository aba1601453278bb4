#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopPriceData.h"
#include "engine/core/Json.h"
#include "foundation/Log.h"
#include <algorithm>
#include <climits>

namespace Zorvik {

ShopPriceData ShopPriceData::Parse(const std::string& price) {
    if (price.empty()) {
        Log::Error("DB_ShopItem: Price is null or empty");
        return {};
    }
    auto prices = ReadJson<ShopPriceData>(price);
    if (!prices.IsValid()) Log::Error("DB_ShopItem: PriceList is empty");
    std::ranges::stable_sort(prices.PriceList, std::greater(),
                             [](auto& entry) { return entry.Expiry == 0 ? INT_MAX : entry.Expiry; });
    return prices;
}

} // namespace Zorvik
