/*
 * Runs the energy shop, where a row either sells a pack for acorns or uses one that the player
 * owns. Both ways change the saved record through a command, report the gain, and then let the
 * energy fly to the bar. While the pop-up is enabled, a timer redraws the energy and its countdown
 * each second, and an event redraws the rows when owned items change. Disabling ends both, and
 * enabling draws everything anew.
 */
#include "Quillmarsh/Scripts/Views/PurchaseEnergyView/PurchaseEnergyMediator.h"
#include "Quillmarsh/Scripts/Config/GlobalConfig.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/Data/GameEvents.h"
#include "Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "Quillmarsh/Scripts/GameContext/Command/SaveCommands.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioCommands.h"
#include "Quillmarsh/Scripts/Utils/Helper.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "Quillmarsh/Scripts/Views/Common/AcornBar/AcornBarMediator.h"
#include "Quillmarsh/Scripts/Views/Common/AcornBar/OpenAcornShop.h"
#include "Quillmarsh/Scripts/Views/Common/EnergyBarView/EnergyBarMediator.h"
#include "engine/tasks/Timer.h"

namespace Quillmarsh {
namespace {

// Until there is enough for the level that is due, that is what the player waits for.
std::string DescribeEnergy(bool isUnlimited, int64_t energy, int64_t secondsUntilFull) {
    // Unlimited energy is tested first, for it counts whether or not the store is full.
    if (isUnlimited) return Game::Text(LanguageKey::EnergyIsUnlimited);
    if (secondsUntilFull < 1) return Game::Text(LanguageKey::EnergyIsFull);
    auto& due = GameDataHander::Ins()->CurEnterLevel();
    int cost = LevelConfigHelper::Ins()->GetRequiredPower(due.styleType, due.LevelId);
    // A level may cost more than the store holds, and recovery is counted up to the maximum, so
    // the goal stops there.
    int goal = energy < cost ? std::min(cost, BaseData::MaxEnergy) : BaseData::MaxEnergy;
    // Takes the units above the goal off the time until full. With a maximum of 30, 300 seconds a
    // unit, energy 3, cost 5 and 8000 seconds until full, the goal is 5 and 8000 - 25 * 300 leaves
    // 500 seconds.
    int64_t seconds = secondsUntilFull - int64_t(BaseData::MaxEnergy - goal) * GlobalConfig::Ins()->PowerRecoverUnit;
    return Game::Text(LanguageKey::EnergyBackIn, goal) + "\n<color=#E5804B><size=36>" + Helper::ScendsTo_mmss(seconds) +
           "</size></color>";
}

// Reads the energy total when called, so call it after the change, or the report lacks what was
// added.
void ReportAddedEnergy(const char* source, int added, int acornsPaid) {
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::AddPower, source, added,
                                                 GameDataHander::Ins()->BaseData().PowerN, acornsPaid);
}

} // namespace

void PurchaseEnergyMediator::OnOpen() {
    auto acorns = ViewHelper::ConnectMediator<AcornBarMediator>(Self(), View()->AcornBarView);
    acorns->OnClickBtnEvent = [this] { OpenAcornShop(Self()); };
    _energyItems = View()->EnergyShopList->GetAllInChildren<EnergyItem>(Search::IncludeInactive);
    for (auto row : _energyItems) {
        OnClick(row->Btn_Purchase, [this, row] {
            // Buying and using share one task across all rows, so neither can start while the
            // other is under way.
            if (_refill.Finished()) _refill = Buy(row, Token());
        });
        OnClick(row->Btn_Use, [this, row] {
            if (_refill.Finished()) _refill = Use(row, Token());
        });
    }
    FillRows();
}

void PurchaseEnergyMediator::OnEnable() {
    RefreshRows();
    RefreshState();
    _whileShown += Timer::Every(1, [this] {
        // Skips the redraw during the flight, so that the number does not rise before the energy
        // lands. ShowGain draws it afterwards.
        if (!View()->EnergyFly->Owner()->ActiveSelf()) RefreshState();
    });
    // The daily tasks may lie over the shop, and give a pack.
    _whileShown += DataEventListener::Hander()->Register<ItemOwnerCountData>([this](auto&) { RefreshRows(); });
}

void PurchaseEnergyMediator::SetData(ShopOpening opening) {
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::OpenPowerPanel,
                                                 opening.isAutoOpen ? "自动打开" : "手动打开");
}

void PurchaseEnergyMediator::FillRows() {
    auto& packs = GlobalConfig::Ins()->PowerPricing;
    for (size_t i = 0; i < _energyItems.size(); ++i) {
        // The pack's size names its item: a Stamina of 10 looks for Power_10. A row without a
        // pack, or whose size has no such item, is hidden.
        auto type = i < packs.size() ? ParseEnum<ItemTypeEnum>(Format("Power_{}", packs[i].Stamina)) : std::nullopt;
        _energyItems[i]->Owner()->SetActive(type.has_value());
        if (type) _energyItems[i]->SetData(*type, packs[i]);
    }
}

void PurchaseEnergyMediator::RefreshRows() {
    for (auto& row : _energyItems) row->RefreshBtn();
}

void PurchaseEnergyMediator::RefreshState() {
    constexpr int64_t MostShown = 999;
    auto data = GameDataHander::Ins();
    if (!data) return;
    int64_t untilFull = GameDataEx::GetPowerRecoverRemaining(data->BaseData());
    int64_t unlimited = UserGameModel::Ins()->PowerInfiniteRemaining();
    // Caps what is shown, not what is owned: 1200 appears as 999.
    int64_t energy = std::min(data->BaseData().PowerN, MostShown);
    auto view = View();
    view->InfiniteEnergy->SetActive(unlimited > 0);
    view->NormalEnergy->SetActive(unlimited < 1);
    view->Texst_LevelTime->SetText(Helper::ScendsTo_mmss(unlimited));
    view->Progress->SetFillAmount(EnergyBarMediator::EnergyFill(energy));
    view->Texst_ProgressValue->SetText(EnergyBarMediator::EnergyText(energy));
    view->Text_Desc->SetText(DescribeEnergy(unlimited > 0, energy, untilFull));
}

Task<> PurchaseEnergyMediator::Buy(Ref<EnergyItem> row, CancellationToken token) {
    auto pack = row->Data();
    // Without enough acorns the purchase ends here, before anything is changed.
    if (!HasAcornsElseOffer(pack.Tokens, Self())) co_return;
    auto purchase = Game::Command<AlterCurrencyCommand>();
    // Acorns and energy go into one command, so the price and the gain are not two separate steps.
    if (!co_await purchase->Execute(EconomyType::Acorn, pack.Tokens, EconomyType::Power, pack.Stamina)) co_return;
    ReportAddedEnergy("代币购买", pack.Stamina, pack.Tokens);
    co_await ShowGain(row, token);
}

Task<> PurchaseEnergyMediator::Use(Ref<EnergyItem> row, CancellationToken token) {
    auto item = ItemDataHelper::Ins()->GetItemData(row->ItemType());
    if (!item) co_return Game::ToastLoadFailed();
    // The energy gained and the pack used up are one change, so a failure leaves no half of it to
    // undo here.
    KeyItemsChange change{.power = item->PropParameter, .items = {{item->PropId, -1}}};
    if (!co_await Game::Command<ChangeKeyItemsCommand>()->Execute(change)) co_return;
    ReportAddedEnergy("使用道具", item->PropParameter, 0);
    co_await ShowGain(row, token);
}

Task<> PurchaseEnergyMediator::ShowGain(Ref<EnergyItem> row, CancellationToken token) {
    // The gain is already made and reported, so a closed pop-up misses just the sound and the
    // flight.
    if (token.IsCancelled() || !Visible()) co_return;
    PlaySound(ESoundName::PowerOrTokenRestoration_2);
    co_await View()->FlyEnergy(row->FlyEnergyParent, View()->FlyEnergyParent, token);
    // The timer may have skipped its redraw during the flight, so the new total is drawn here at
    // once.
    if (!token.IsCancelled()) RefreshState();
}

} // namespace Quillmarsh
