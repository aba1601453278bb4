/*
 * Runs the acorn shop: it fetches the packs and the coin balance, fills the rows, and takes a tap
 * on a row through payment to the acorn's flight and the counting bar. Coins reach the player's
 * data from the shop's answer and from the host's reports, and the label follows the model's gold.
 * Paying is left to PurchaseAcornCommand, so closing the pop-up cuts short the animation and not
 * the purchase.
 */
#include "Quillmarsh/Scripts/Views/PurchaseAcornView/PurchaseAcornMediator.h"
#include "GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Common/Toast/ToastCommand.h"
#include "GameLauncher/GameLauncherContext.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioCommands.h"
#include "Quillmarsh/Scripts/GameContext/Service/Claims.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "Quillmarsh/Scripts/Views/PurchaseAcornView/AcornCommands.h"
#include "Quillmarsh/Scripts/Views/TaskView/TaskMediator.h"
#include "kit/bridge/app/AppBridgeService.h"

namespace Quillmarsh {
namespace {

void StoreGold(int64_t gold) {
    // The host may report coins while there is no player data, and then the number is dropped.
    if (auto data = GameDataHander::Ins()) GameDataEx::SetCurrency(data->BaseData(), EconomyType::Gold, gold);
}

// With no purchase left open it simply failed. An open one may still go through, so the player is
// told that the network is busy instead of that it failed.
void TellFailure() {
    if (Claims::Open(ClaimKind::Purchase).empty()) return Game::ToastLoadFailed();
    Game::ToastText(CommonLanguages::Get(ELanguageKey::NetworkBusyNow));
}

void OpenRechargePage() { Game::Command<OpenRechargeCommand>()->Execute(); }

} // namespace

void PurchaseAcornMediator::OnOpen() {
    auto view = View();
    _acornItems = view->AcornShopList->GetAllInChildren<AcornItem>(Search::IncludeInactive);
    for (auto row : _acornItems)
        OnClick(row->Btn_Purchase, [this, row] {
            // All rows share one task, so while a pack is being bought or its acorn flies, a tap
            // on another row is ignored too.
            if (_purchase.Finished()) _purchase = Buy(row, Token());
        });
    OnClick(view->Btn_Recharge, OpenRechargePage);
    OnClick(view->Btn_NetworkError, [this] { Forget(PullData()); });
    OnClick(view->GetTaskBtn, [this] { ViewHelper::LoadSubView<TaskMediator>(Self()); });
    view->TaskTip->SetText(Game::Text(LanguageKey::TasksGiveAcorns, Game::Text(LanguageKey::DailyTasks)));
    _acornBarMediator = ViewHelper::ConnectMediator<AcornBarMediator>(Self(), view->AcornBarView);
    WatchGold();
    Forget(PullData());
}

void PurchaseAcornMediator::WatchGold() {
    Keep(UserGameModel::Ins()->Gold.Subscribe(
        [this](int64_t gold) { View()->Text_Gold->SetText(std::to_string(gold)); }));
    auto host = Launcher::Service<AppBridgeService>();
    host->RegisterAppGoldChange(StoreGold);
    // The host keeps the handler beyond this pop-up, so an empty one replaces it when the
    // subscription ends.
    Keep(Subscription([host] { host->RegisterAppGoldChange({}); }));
}

void PurchaseAcornMediator::SetData(ShopOpening opening) {
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::OpenAcornPanel,
                                                 opening.isAutoOpen ? "自动打开" : "手动打开");
}

Task<> PurchaseAcornMediator::PullData() {
    auto view = View();
    // Packs, error button and loading sign take turns. The packs stay hidden until the rows are
    // filled, so that no old prices show during a retry.
    view->AcornContent->SetActive(false);
    view->Btn_NetworkError->Owner()->SetActive(false);
    view->Loading->SetActive(true);
    auto reply = co_await Game::Command<GetBuyProductListCommand>(Token())->Execute();
    view->Loading->SetActive(false);
    view->Btn_NetworkError->Owner()->SetActive(!reply.IsSuccess());
    if (!reply.IsSuccess()) co_return;
    ShowProducts(reply.Value().products);
    StoreGold(reply.Value().gold);
    view->AcornContent->SetActive(true);
}

void PurchaseAcornMediator::ShowProducts(const std::vector<HttpProductListData>& products) {
    for (size_t i = 0; i < _acornItems.size(); ++i) {
        // With five rows and three products, rows 0 to 2 are filled and the last two hidden.
        // Products beyond the last row are not shown.
        _acornItems[i]->Owner()->SetActive(i < products.size());
        if (i < products.size()) _acornItems[i]->SetData(products[i]);
    }
}

Task<> PurchaseAcornMediator::Buy(Ref<AcornItem> row, CancellationToken token) {
    constexpr double FlightSeconds = 0.5;
    auto user = UserGameModel::Ins();
    // A copy, since PullData may refill the row while the purchase is awaited. The price checked,
    // the pack paid for and the number animated must be the same.
    auto product = row->Data();
    if (user->Gold.Value() < product.gold) co_return OpenRechargePage();
    if (!co_await Game::Command<PurchaseAcornCommand>()->Execute(product)) co_return TellFailure();
    // The pop-up may have been closed during the payment. The acorns are credited by now, so
    // leaving here loses just the animation.
    if (token.IsCancelled() || !Visible()) co_return;
    // The acorns are the player's already; only the bar waits for them.
    int64_t before = user->Acorn.Value() - product.num;
    // With 30 acorns after a pack of 10, the bar steps back to 20 and counts up to 30 once the
    // acorn has landed.
    _acornBarMediator->ShowAcorn(before);
    co_await View()->FlyAcorn(row->AcornFlyParent, View()->AcornFlyParent, token, FlightSeconds);
    if (token.IsCancelled()) co_return;
    PlaySound(ESoundName::PowerOrTokenRestoration_2);
    co_await ShowAcornBarChange(before, user->Acorn.Value());
}

Task<> PurchaseAcornMediator::ShowAcornBarChange(int64_t currentValue, int64_t aimValue) {
    // Widens the bar for the new number.
    _acornBarMediator->ShowAcorn(aimValue);
    // Starts from the old value at once, so the wider bar does not first show the new number.
    return _acornBarMediator->ShowNumberTween(currentValue, aimValue, Token());
}

} // namespace Quillmarsh
