#pragma once
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "engine/core/Fields.h"
#include <vector>

namespace Zorvik {

struct PriceEntry {
    // In days; 0 is for good.
    int Expiry = 0;
    // 0 where it is not sold for that currency.
    int Price_Diamond = 0, Price_Fish = 0;
    FIELDS(Expiry, Price_Diamond, Price_Fish)

    int In(ZorvikDefines::EnumCurrencyType currency) const {
        return currency == ZorvikDefines::EnumCurrencyType::Diamond ? Price_Diamond : Price_Fish;
    }
};

// A product's prices: for good first, then from the longest time to the shortest.
struct ShopPriceData {
    std::vector<PriceEntry> PriceList;
    FIELDS(PriceList)

    // From a shop row's `Price`. That it has none is logged; malformed JSON raises an Error.
    static ShopPriceData Parse(const std::string& price);

    bool IsValid() const { return !PriceList.empty(); }
    // Null and 0 without prices.
    const PriceEntry* FirstPriceEntry() const { return IsValid() ? &PriceList.front() : nullptr; }
    const PriceEntry* LastPriceEntry() const { return IsValid() ? &PriceList.back() : nullptr; }
    int DefaultDiamondPrice() const { return IsValid() ? PriceList.front().Price_Diamond : 0; }
    int DefaultFishPrice() const { return IsValid() ? PriceList.front().Price_Fish : 0; }
};

} // namespace Zorvik
