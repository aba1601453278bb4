/*
 * Shows a product, lets the player choose a count or a period, and buys it. SetDataAndGetMediator
 * stores the options, fills the panels and asks; the count and date panels pass each choice on to
 * BuyButtonPanel, whose key starts AsyncPostProduct. A finished purchase either answers and so
 * closes the pop-up, or leaves it open with the product brought up to date. The DB_ShopItem in
 * _data is shared, and it also tells whether a late reply still belongs to the product on show.
 */
#include "Zorvik/Scripts/Views/PopupPurchaseItemView/PopupPurchaseItemMediator.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/HttpErrorCode.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/Views/PopupOptionsView/OfferRecharge.h"
#include "Zorvik/Scripts/Views/PopupPurchaseItemView/PopupPurchaseItemView.h"

namespace Zorvik {

void PopupPurchaseItemMediator::OnLoaded() {
    auto view = View();
    view->PopupAnim->Init();
    view->CloseButton->OnClick([this] { Cancel(); });
    view->BuyItemCountPanel->Init([this](int count) { View()->BuyButtonPanel->UpdateView(count); });
    view->DateSelectPanel->Init(
        [this](const PriceEntry& price) { View()->BuyButtonPanel->UpdateViewByPriceEntry(price); });
    view->BuyButtonPanel->Init([this](auto currency) { Forget(AsyncPostProduct(currency)); });
}

std::optional<ItemPurchaseDefines::CommandResult>
PopupPurchaseItemMediator::SetDataAndGetMediator(bool isShow, const ItemPurchaseDefines::PurchaseOptionsData& data) {
    if (!isShow) {
        Cancel();
        return std::nullopt;
    }
    // UpdateView reads _data and dereferences its DbShopItem, so the options have to be stored
    // first and must hold a product.
    _data = data;
    UpdateView();
    return ItemPurchaseDefines::CommandResult{Self(), SetDataWhitVisible()};
}

Task<PopupPurchaseItemMediator::Result> PopupPurchaseItemMediator::SetDataWhitVisible() {
    return Ask(View()->PopupAnim, Result::ExceptionCancellation);
}

// What has been bought is not reported as cancelled.
void PopupPurchaseItemMediator::Cancel() {
    if (!IsAnswered()) Answer(Result::Cancel);
}

void PopupPurchaseItemMediator::ExecuteButtonClick(Result result) {
    // WaitingForChoice is no result and must not close the pop-up.
    if (result != Result::WaitingForChoice) Answer(result);
}

void PopupPurchaseItemMediator::UpdateView() {
    using enum ZorvikDefines::ShopItemType;
    auto view = View();
    auto& product = *_data.DbShopItem;
    view->TitleText->SetText(product.GetItemName());
    view->IconPanel->SetData(product);
    view->MessageText->Owner()->SetActive(_data.ItemType != cardOutfit);
    view->MessageText->SetText(product.GetItemDesc());
    view->BuffInfoPanel->SetData(product);
    view->BuyButtonPanel->SetData(product);

    // Props are sold by count, starting at one, and other products by period. A product already
    // acquired offers no period.
    bool isProp = _data.ItemType == prop;
    view->BuyItemCountPanel->Owner()->SetActive(isProp);
    view->DateSelectPanel->Owner()->SetActive(!isProp && !product.IsAcquired);
    if (isProp)
        view->BuyItemCountPanel->SetCount(1);
    else
        view->DateSelectPanel->SetData(product.PriceData.PriceList);
}

Task<> PopupPurchaseItemMediator::AsyncPostProduct(ZorvikDefines::EnumCurrencyType currency) {
    // Stops a second purchase while a request is out, and a tap on a pop-up that already has its
    // answer.
    if (_isBuying || IsAnswered()) co_return;
    _isBuying = true;
    // Clears the flag on every way out, the early returns included.
    Subscription buying([this] { _isBuying = false; });
    // Holding the product keeps it alive during the request and gives the check afterwards
    // something to compare with.
    auto product = _data.DbShopItem;
    auto price = View()->BuyButtonPanel->CurrentPriceEntry();
    // A prop has no period and sends 0; other products send the Expiry of the chosen price entry,
    // the same entry that the price is taken from.
    int duration = _data.ItemType == ZorvikDefines::ShopItemType::prop ? 0 : price.Expiry;
    auto outcome = co_await ZorvLobbyController::RequestPostProductCommand(
        product->ProductId, currency, price.In(currency), View()->BuyButtonPanel->Count(), duration,
        !_data.IsInGameBuyItemMode);
    // Meanwhile it may have been closed, or opened for something else.
    if (!View() || _data.DbShopItem != product) co_return;

    // Too few diamonds does not answer the question, so the pop-up stays open for another try
    // after a recharge. If the player has closed it meanwhile, no recharge is offered.
    if (!outcome.IsSuccess() && outcome.ErrorCode() == HttpErrorCode::DiamondNotEnough) {
        if (!IsAnswered()) Forget(OfferRecharge(outcome.Error(), Self()));
        co_return;
    }
    // With auto-close, other failures close the pop-up too, as Failed. Without it the pop-up stays
    // open, and only a success changes what it shows.
    if (_data.IsBuySucAutoClose) Answer(outcome.IsSuccess() ? Result::Succeed : Result::Failed);
    if (outcome.IsSuccess()) ShowBought();
}

void PopupPurchaseItemMediator::ShowBought() {
    auto& product = *_data.DbShopItem;
    // The new ownership and total come from ShopModel. If the product is not found there, the old
    // values stay.
    if (auto bought = Game::Model<ShopModel>()->GetShopItemByProductId(product.ProductId))
        product.UpdateIsAcquired(bought->IsAcquired, bought->TotalNumber);
    View()->IconPanel->SetData(product);
    // Only an owned skin ends the sale. Other products keep their controls, so they can be bought
    // again.
    if (!product.IsOwnedSkin()) return;
    View()->DateSelectPanel->Owner()->SetActive(false);
    View()->BuyButtonPanel->ShowOwned();
}

} // namespace Zorvik
