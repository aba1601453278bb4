#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopService.h"

namespace Zorvik {

// Fills ShopModel with the server's products, and with what the host says of the props among them.
class GetProductsCommand : public RequestCommand<GetProductsResponseData> {
public:
    GetProductsCommand() : RequestCommand({.kind = RequestKind::Asks, .toast = true, .log = true}) {}

private:
    Task<CommonResult<GetProductsResponseData>> Request() override;
};

// Buys, and tells the shop, a running fight and the player. It succeeds when the server has agreed, whatever goes wrong
// afterwards, and also when the products show so after a lost answer: nothing is sold until they have come. While
// another purchase is under way it fails without asking. A refusal is toasted, unless diamonds are lacking: the caller
// offers to recharge then.
class PostProductCommand : public RequestCommand<void, Purchase> {
public:
    using ExecuteCoreData = Purchase;

    PostProductCommand();

private:
    Task<CommonResult<>> Request(Purchase purchase) override;
    Task<std::optional<PostProductResponseData>> FindSale(UnansweredPurchase lost);
    Task<> Deliver(Purchase purchase, PostProductResponseData reply, CancellationToken opening);
    // False when there is nothing to show it with, or the lobby's views were closed meanwhile.
    Task<bool> ShowAward(Purchase purchase, int duration, CancellationToken opening);

    Subscription _fightGoesOn;
};

// Reports that a product was looked at.
class PostProductPreviewCommand : public ServerCall<&ShopService::PostPreview, Manners::Reports.Logged()> {};

} // namespace Zorvik
