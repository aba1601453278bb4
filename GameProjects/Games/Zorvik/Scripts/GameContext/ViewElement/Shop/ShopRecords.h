#pragma once
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "engine/core/Enum.h"
#include "foundation/TextOfFields.h"

namespace Zorvik {

// The last four are props.
ENUM(ZorvikItemType, driedFish, kd, cat, cardOutfit, hammer, eraser, marrowbeckGuide, marrowbeckSwap)

// How the player stands with a product.
struct ProductData {
    std::string productId;
    ZorvikItemType itemType{};
    std::string itemId;
    int isAcquired = 0;
    // How many the player has; and for how many days it was just bought, 0 for good.
    int totalNumber = 0, duration = 0;
    FIELDS(productId, itemType, itemId, isAcquired, totalNumber, duration)

    std::string ToString() const {
        return Format("productId: {}, temType: {}, itemId: {}, isAcquired: {}", productId, itemType, itemId,
                      isAcquired);
    }

    bool IsAcquired() const { return isAcquired == 1; }
};

// In both, `gold` is the diamonds.
struct GetProductsResponseData {
    int64_t gold = 0, driedFish = 0;
    std::vector<ProductData> products;
    FIELDS(gold, driedFish, products)

    std::string ToString() const {
        auto text = Format("gold: {}, driedFish: {}, products: [", gold, driedFish);
        for (auto& product : products) text += "{ " + product.ToString() + " }, ";
        return text + "]";
    }
};

struct PostProductResponseData {
    int64_t gold = 0, driedFish = 0;
    ProductData product;
    FIELDS(gold, driedFish, product)
};

struct Purchase {
    std::string ProductId;
    ZorvikDefines::EnumCurrencyType EnumCurrency{};
    // Of one piece.
    int Price = 0;
    int BuyCount = 0;
    // The chosen price's Expiry; 0 for props.
    int Duration = 0;
    // Whether a pop-up tells of the purchase; else a toast does.
    bool IsPopReceiveAwardView = false;
    FIELDS(ProductId, EnumCurrency, Price, BuyCount, Duration, IsPopReceiveAwardView)

    std::string ToString() const { return TextOfFields(*this); }
};

// One whose answer was lost, with what the player had before it: the balance in its currency, and how many of it.
struct UnansweredPurchase {
    Purchase purchase;
    int64_t balance = 0;
    int owned = 0;
};

} // namespace Zorvik
