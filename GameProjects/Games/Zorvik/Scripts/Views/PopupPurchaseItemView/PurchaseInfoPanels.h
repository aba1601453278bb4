#pragma once
#include "Zorvik/Scripts/Views/ShopView/Panel/ShopStyle.h"

namespace Zorvik {

// The product's picture; for a prop also how many the player has.
class PurchaseIconPanel : public Component {
public:
    Ref<ShopStyle> Style;
    Ref<SceneObject> HasNumNode;
    Ref<Text> NumText;
    FIELDS(Style, HasNumNode, NumText)

    void SetData(const DB_ShopItem& product);
};

class BuffInfoItem : public Component {
public:
    Ref<Image> IconImage;
    Ref<Text> BuffText;
    FIELDS(IconImage, BuffText)

    void SetData(ZorvikCardType cardType, int value);
};

// The damage bonuses of a cat.
class BuffInfoPanel : public Component {
public:
    // One for each type of card.
    std::vector<Ref<BuffInfoItem>> Items;
    FIELDS(Items)

    // It hides itself for a product that has none.
    void SetData(const DB_ShopItem& product);
};

} // namespace Zorvik
