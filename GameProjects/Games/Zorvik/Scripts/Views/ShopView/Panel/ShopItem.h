#pragma once
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/Views/ShopView/Panel/ShopStyle.h"

namespace Zorvik {

// A product's price, or the mark that takes its place once a skin is owned.
class CostInfoUI : public Component {
public:
    Ref<SceneObject> CostNode, OwnedNode;
    Ref<Image> CostIconImage;
    Ref<Text> CostText;
    FIELDS(CostNode, OwnedNode, CostIconImage, CostText)

    void SetData(ZorvikDefines::EnumCurrencyType currency, const std::string& amount, bool isOwned);
};

// One cell of the shelves.
class ShopItem : public Component {
public:
    using Handler = std::function<void(Held<DB_ShopItem>)>;

    // What the shop's entrance moves.
    Ref<Transform> Content;
    Ref<ShopStyle> Style;
    Ref<Text> ItemNameText;
    // Shown when both currencies will do.
    Ref<SceneObject> CurrencyTypeImage;
    Ref<CostInfoUI> CostInfoUi;
    Ref<ZorvUIButton> BuyButton;
    FIELDS(Content, Style, ItemNameText, CurrencyTypeImage, CostInfoUi, BuyButton)

    void SetData(Held<DB_ShopItem> product, Handler onClick);

private:
    void ShowLowestPrice(const DB_ShopItem& product);
};

} // namespace Zorvik
