/*
 * Fetches the products, and carries a purchase from payment to reward even when the server's
 * answer is lost. A purchase first settles any earlier one still unanswered, notes the balance and
 * the number owned, then posts. If no answer comes, FindSale fetches the products again and
 * compares them with those notes. A confirmed sale goes to Deliver, which updates the shop, a
 * running fight and the screens. The two commands share SalesAnswered, by which a product list
 * notices that a sale was answered while it was on its way.
 */
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopCommands.h"
#include "Zorvik/Scripts/FightContext/Model/FightMessageModel.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/GetPropResInfoCommand.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewOpeningsModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Seat/TeamRoom.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/DB_AwardItem.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/ReceiveAwardView/ReceiveAwardMediator.h"
#include "Zorvik/Scripts/Views/ShopView/ShopMediator.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"
#include <algorithm>

namespace Zorvik {
namespace {

// Diamonds are "gold" to the server; a currency that is neither of the two gives an empty word.
const char* CurrencyWord(ZorvikDefines::EnumCurrencyType currency) {
    using enum ZorvikDefines::EnumCurrencyType;
    if (currency == Diamond) return "gold";
    return currency == DriedFish ? "driedFish" : "";
}

// With those that the running fight has used up: the player may go on before an answer is known.
int Owned(const std::string& productId) {
    auto& items = Game::Model<ShopModel>()->DbShopItems();
    auto found = std::ranges::find_if(items, [&](auto& item) { return item->ProductId == productId; });
    if (found == items.end()) return 0;
    auto item = *found;
    auto fight = ZorvikFightModel::Ins();
    auto propType = PropData::PropTypeOf(item->ItemType);
    auto prop = fight && fight->SelfPlayerInfo && propType ? fight->SelfPlayerInfo->GetPropData(*propType) : nullptr;
    // In a fight, 2 left and 1 used count as 3. Otherwise an acquired product adds one to its
    // total, so a skin with total 0 counts as 1.
    return prop ? prop->AvailableNum() + prop->UsedNum() : item->TotalNumber + item->IsAcquired;
}

} // namespace

Task<CommonResult<GetProductsResponseData>> GetProductsCommand::Request() {
    auto token = Token();
    auto shop = Game::Model<ShopModel>();
    // Noted before the request, to be compared once all the waiting is over.
    int sales = shop->SalesAnswered;
    auto reply = co_await Game::Service<ShopService>()->GetProducts(token);
    std::vector<PropResInfo> infos;
    for (auto& product : reply.products) {
        auto* row = shop->GetShopConfigByProductId(product.productId);
        auto propId = row ? PropIdOf(*row) : std::nullopt;
        if (!propId) continue;
        // A prop without info is logged and left out; the other products go on.
        if (auto info = co_await Game::Command<GetPropResInfoCommand>(token)->Execute(*propId))
            infos.push_back(*info);
        else
            Log::Error(this, "向App请求道具数据错误 itemId:", *propId);
    }
    // This list may be older than a sale answered meanwhile, and storing it could undo that sale's
    // numbers. So it is fetched anew.
    if (sales != shop->SalesAnswered) co_return co_await Request();
    shop->SetResponseData(reply, std::move(infos));
    co_return Success(reply);
}

PostProductCommand::PostProductCommand()
    : RequestCommand({.kind = RequestKind::Changes,
                      .overlay = true,
                      .toast = true,
                      .log = true,
                      .untoasted = {HttpErrorCode::DiamondNotEnough}}) {
    // A fight does not wait for the answer, and its next message may want the player.
    if (auto messages = FightMessageModel::Ins())
        _fightGoesOn = messages->MessageNoted.Subscribe([this] { ReleaseOverlay(); });
}

Task<CommonResult<>> PostProductCommand::Request(Purchase purchase) {
    auto shop = Game::Model<ShopModel>();
    auto underWay = shop->BeginPurchase();
    // A second purchase is refused at once, not queued.
    if (!underWay) co_return Failure(-1, "Another purchase is under way");
    // Taken before the first wait and handed on to ShowAward, which opens no popup once this is
    // cancelled.
    auto opening = Game::Model<ViewOpeningsModel>()->Supersede<ReceiveAwardMediator>(Token());
    // Whoever tries it again may have paid for it already.
    if (auto last = shop->Unanswered) {
        auto reply = co_await FindSale(*last);
        // While the last purchase is open, no new payment is started.
        if (shop->Unanswered) co_return Failure(-1, "The last purchase is still unanswered");
        if (reply) co_await Deliver(last->purchase, *reply, opening);
        // The same product was paid for the last time, so this call succeeds without posting
        // again. Another product goes on to its own payment.
        if (reply && last->purchase.ProductId == purchase.ProductId) co_return Success();
    }

    // What a lost answer is measured by.
    if (shop->DbShopItems().empty()) {
        auto products = co_await Game::Command<GetProductsCommand>(Token())->Execute();
        if (!products.IsSuccess()) co_return products.AsFailure();
    }
    // Must be noted before the post, for afterwards these numbers could no longer show a
    // difference.
    UnansweredPurchase asked{purchase, shop->Balance(purchase.EnumCurrency), Owned(purchase.ProductId)};
    auto request = Game::Service<ShopService>()->PostProduct(purchase.ProductId, purchase.BuyCount,
                                                             CurrencyWord(purchase.EnumCurrency), purchase.Price,
                                                             purchase.Duration, Token());
    auto sale = co_await Attempt(request);
    // Counted whatever the outcome, since even a lost answer may have changed what the server
    // would list.
    ++shop->SalesAnswered;
    if (IsUnanswered(sale)) {
        // Stored before the wait, so that if FindSale is cut short the next purchase still settles
        // this one first.
        shop->Unanswered = asked;
        sale.Value = co_await FindSale(asked);
        // The products have not come either, of which the player has been told.
        if (shop->Unanswered) co_return Failure(-1, "The purchase is unanswered");
    }
    co_await Deliver(purchase, sale.Value ? *sale.Value : request.Result(), opening);
    co_return Success();
}

// The server's answer as the products show it: none when they are as before, or do not come. What is bought for some
// days does not count as owned, and shows in the balance alone.
Task<std::optional<PostProductResponseData>> PostProductCommand::FindSale(UnansweredPurchase lost) {
    auto shop = Game::Model<ShopModel>();
    // This also stores the new products in ShopModel, which Owned and Balance read below.
    auto list = co_await Game::Command<GetProductsCommand>(Token())->Execute();
    if (!list.IsSuccess()) co_return std::nullopt;
    auto& [gold, driedFish, products] = list.Value();
    // The fight has to take over the new numbers before Owned is asked, because Owned prefers the
    // fight's count to the shop's.
    Guard([&] {
        if (auto fight = ZorvikFightModel::Ins())
            for (auto& product : products) fight->UpdatePlayerPropNum(product);
    });
    auto& [purchase, balance, owned] = lost;
    auto product = std::ranges::find(products, purchase.ProductId, &ProductData::productId);
    if (product == products.end()) co_return std::nullopt;
    // With 1 owned before and 2 bought for good, at least 3 must be owned now. For a limited time,
    // a balance of 100 and 2 at a price of 30 require 40 or less. The cast makes the
    // multiplication 64 bits wide.
    bool isBought = purchase.Duration == 0
                        ? Owned(purchase.ProductId) >= owned + purchase.BuyCount
                        : shop->Balance(purchase.EnumCurrency) <= balance - int64_t(purchase.Price) * purchase.BuyCount;
    if (!isBought) co_return std::nullopt;
    PostProductResponseData reply{gold, driedFish, *product};
    // Deliver passes this on to the popup, so it must be the duration that was asked for.
    reply.product.duration = purchase.Duration;
    co_return reply;
}

Task<> PostProductCommand::Deliver(Purchase purchase, PostProductResponseData reply, CancellationToken opening) {
    auto shop = Game::Model<ShopModel>();
    // The shop is updated first, as the screen reloaded at the end draws on it.
    shop->UpdateCurrencyRes(reply.gold, reply.driedFish);
    shop->UpdateShopItemAcquired(purchase.ProductId, reply.product.IsAcquired(), reply.product.totalNumber);
    // It is paid for: nothing from here on may look like a failure.
    Guard([&] {
        if (auto fight = ZorvikFightModel::Ins()) fight->UpdatePlayerPropNum(reply.product);
    });
    TellRoomOfOutfits();
    // The toast stands in when no popup is wanted or ShowAward could not open one, so the player
    // hears of the sale either way.
    if (!purchase.IsPopReceiveAwardView || !co_await ShowAward(purchase, reply.product.duration, opening))
        Game::Toast(LanguageKey::PurchaseSucceeded);
    Guard([] {
        if (auto screen = ViewHelper::GetMediator<ShopMediator>()) screen->ReLoadData();
    });
}

// Tells whether the popup was opened. An exception is logged and becomes false, so that Deliver
// can go on to its toast.
Task<bool> PostProductCommand::ShowAward(Purchase purchase, int duration, CancellationToken opening) {
    try {
        auto* row = Game::Model<ShopModel>()->GetShopConfigByProductId(purchase.ProductId);
        if (!row) co_return false;
        std::optional<PropResInfo> info;
        if (auto propId = PropIdOf(*row)) {
            info = co_await Game::Command<GetPropResInfoCommand>(Token())->Execute(*propId);
            // Only a prop needs info; for a skin it stays empty and the popup opens all the same.
            if (!info) co_return false;
        }
        // Asked after the last wait, since the token may have been cancelled in the meantime.
        if (opening.IsCancelled()) co_return false;
        DB_AwardItem award;
        award.SetData(*row, purchase.BuyCount, info, duration);
        ZorvLobbyController::ExecuteReceiveAwardViewCommand(true, {award});
        co_return true;
    } catch (const std::exception& error) {
        Log::Exception(error);
        co_return false;
    }
}

} // namespace Zorvik
