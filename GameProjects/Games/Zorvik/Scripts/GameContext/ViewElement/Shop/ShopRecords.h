#pragma once
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Enum.h"
#include "engine/core/Fields.h"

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

    bool IsAcquired() const { return isAcquired == 1; }
};

// In both, `gold` is the diamonds.
struct GetProductsResponseData {
    int64_t gold = 0, driedFish = 0;
    std::vector<ProductData> products;
    FIELDS(gold, driedFish, products)
};

struct PostProductResponseData {
    int64_t gold = 0, driedFish = 0;
    ProductData product;
    FIELDS(gold, driedFish, product)
};

} // namespace Zorvik
