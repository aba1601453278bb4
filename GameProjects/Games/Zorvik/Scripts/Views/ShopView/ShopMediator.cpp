/*
 * Wires the shop's keys once its view is loaded, plays its entrance and runs purchases and
 * refreshes. The content starts disabled; AsyncShowView enables it partway through the entrance
 * and then sets _isInitView. Until that flag is set, neither the back key nor regained focus has
 * any effect. A refresh first asks for the products, and ReLoadData then hands those in ShopModel
 * to the panel.
 */
#include "Zorvik/Scripts/Views/ShopView/ShopMediator.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/ApplicationFocusModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/Views/ShopView/ShopView.h"
#include "engine/tasks/Wait.h"

namespace Zorvik {

void ShopMediator::OnLoaded() {
    auto view = View();
    SetDisable({.isShow = false});
    view->StoreCatControl->PlayAnimate(true);
    view->ShopProductPanel->Init([this](Held<DB_ShopItem> product) { Forget(AsyncBuyShopItemLogic(product)); });
    view->BackpackButton->OnClick([] { ZorvLobbyController::ExecuteOpenBackpackCommand(EBackpackPageType::Prop); });
    view->ReturnButton->OnClick([] { ZorvLobbyController::ExecuteShowViewCommand(false); });
    Keep(Launcher::Model<ApplicationFocusModel>()->IsFocus().SubscribeChanges([this](bool isFocus) {
        if (isFocus && _isInitView) Forget(ReRequestShopProductsCommand());
    }));
}

void ShopMediator::ReLoadData() {
    // A refresh waits for its request, so the view is checked again when the answer arrives.
    if (View()) View()->ShopProductPanel->SetData(Game::Model<ShopModel>()->DbShopItems());
}

Task<> ShopMediator::AsyncShowView() {
    auto token = Token();
    co_await Wait::Frames(2, token);
    PlaySound(ELocalAudioName::ShopCatWake);
    // An entrance of 2 seconds enables the content after 1.1.
    co_await Wait::Seconds(View()->PlayEnterAnimation() * 0.55, token);
    SetDisable({.isShow = true});
    _isInitView = true;
}

void ShopMediator::SetDisable(Showing state) { ShowContent(View()->Content, state.isShow); }

bool ShopMediator::OnAndroidBackPressed() {
    // The answer is true even during the entrance, when the press closes nothing.
    if (_isInitView) ZorvLobbyController::ExecuteShowViewCommand(false);
    return true;
}

Task<> ShopMediator::AsyncBuyShopItemLogic(Held<DB_ShopItem> product) {
    auto home = Game::Model<ZorvHomeModel>();
    ItemPurchaseDefines::PurchaseOptionsData data(product->ProductId, product->IsAcquired, product->TotalNumber,
                                                  product->ItemType);
    auto popup = ZorvLobbyController::ExecutePopupPurchaseItemViewCommand(true, data, Self());
    // Without a popup there is no result to await. With one, every result, a cancelled purchase
    // included, leads to the refresh mark below.
    if (!popup) co_return;
    co_await popup->TaskResult;
    home->SetNextRefreshData(true);
}

Task<> ShopMediator::ReRequestShopProductsCommand() {
    // After a failed request the products already shown stay.
    if (co_await ZorvLobbyController::RequestShopProductsCommand()) ReLoadData();
}

} // namespace Zorvik
