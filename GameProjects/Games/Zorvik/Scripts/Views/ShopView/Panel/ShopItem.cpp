/*
 * Fills one shop cell with a product's name, picture and price, and passes the product to the
 * handler when the buy button is tapped. The price area shows either the cost or the owned mark.
 */
#include "Zorvik/Scripts/Views/ShopView/Panel/ShopItem.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/DB_ShopItem.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "foundation/Log.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

void CostInfoUI::SetData(ZorvikDefines::EnumCurrencyType currency, const std::string& amount, bool isOwned) {
    OwnedNode->SetActive(isOwned);
    CostNode->SetActive(!isOwned);
    // The icon and amount keep their old contents here, which is harmless while CostNode is
    // hidden.
    if (isOwned) return;
    MethodExtension::UpdateImageSprite(CostIconImage, ZorvikDefines::GetResBoxIconName(currency));
    CostText->SetText(amount);
}

void ShopItem::SetData(Held<DB_ShopItem> product, Handler onClick) {
    ItemNameText->SetText(product->GetItemName());
    Style->SetData(*product);
    ShowLowestPrice(*product);
    BuyButton->OnClick([product, onClick] { onClick(product); });
}

void ShopItem::ShowLowestPrice(const DB_ShopItem& product) {
    using enum ZorvikDefines::EnumCurrencyType;
    auto& prices = product.PriceData;
    if (!prices.IsValid())
        Log::Error(Format("{} {} 商品配置表的价格数组异常, 触发托底显示", product.GetItemName(), product.ProductId));
    // The last entry supplies the price shown; an invalid list falls back to a default entry after
    // the log.
    PriceEntry price = prices.IsValid() ? *prices.LastPriceEntry() : PriceEntry();
    CurrencyTypeImage->SetActive(price.Price_Diamond > 0 && price.Price_Fish > 0);

    // Dried fish wins when both prices are set, and also when neither is. Fish 0 with diamond 5
    // gives diamonds; fish 10 with diamond 5 gives dried fish.
    auto currency = price.Price_Fish > 0 || price.Price_Diamond < 1 ? DriedFish : Diamond;
    auto amount = std::to_string(price.In(currency));
    // With several entries, the amount is wrapped in the PriceFrom text.
    if (prices.PriceList.size() > 1) amount = Game::Text(LanguageKey::PriceFrom, amount);
    CostInfoUi->SetData(currency, amount, product.IsOwnedSkin());
}

} // namespace Zorvik
