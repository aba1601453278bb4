#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/Shop/ShopCommands.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Command/BridgeCommand/GetPropResInfoCommand.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/Shop/DB_AwardItem.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/Shop/ShopModel.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/Shop/ShopService.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {
namespace {

const char* CurrencyWord(ZorvikDefines::EnumCurrencyType currency) {
    using enum ZorvikDefines::EnumCurrencyType;
    if (currency == Diamond) return "gold";
    return currency == DriedFish ? "driedFish" : "";
}

} // namespace

Task<CommonResult<GetProductsResponseData>> GetProductsCommand::Request() {
    auto token = Token();
    auto shop = Band::Model<ShopModel>();
    auto reply = co_await Band::Service<ShopService>()->GetProducts(token);
    std::vector<PropResInfo> infos;
    for (auto& product : reply.products) {
        auto* row = shop->GetShopConfigByProductId(product.productId);
        auto propId = row ? PropIdOf(*row) : std::nullopt;
        if (!propId) continue;
        if (auto info = co_await Band::Command<GetPropResInfoCommand>(token)->Execute(*propId))
            infos.push_back(*info);
        else
            Log::Error(this, "向App请求道具数据错误 itemId:", *propId);
    }
    shop->SetResponseData(reply, std::move(infos));
    co_return Success(reply);
}

Task<CommonResult<>> PostProductCommand::Request(Purchase purchase) {
    auto shop = Band::Model<ShopModel>();
    auto underWay = shop->BeginPurchase();
    if (!underWay) co_return Failure(-1, "Another purchase is under way");
    auto reply = co_await Band::Service<ShopService>()->PostProduct(purchase.ProductId, purchase.BuyCount,
                                                                    CurrencyWord(purchase.EnumCurrency), purchase.Price,
                                                                    purchase.Duration, Token());

    shop->UpdateCurrencyRes(reply.gold, reply.driedFish);
    shop->UpdateShopItemAcquired(purchase.ProductId, reply.product.IsAcquired(), reply.product.totalNumber);
    try {
        co_await Announce(purchase, reply.product);
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    // PENDING screens
    co_return Success();
}

Task<> PostProductCommand::Announce(Purchase, ProductData) {
    // PENDING announce
    co_return;
}

Task<CommonResult<>> PostProductPreviewCommand::Request(std::string productId) {
    co_await Band::Service<ShopService>()->PostPreview(productId, Token());
    co_return Success();
}

} // namespace Zorvik
