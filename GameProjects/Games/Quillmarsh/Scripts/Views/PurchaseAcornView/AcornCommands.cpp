#include "Quillmarsh/Scripts/Views/PurchaseAcornView/AcornCommands.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "Quillmarsh/Scripts/GameContext/Command/SaveCommands.h"
#include "Quillmarsh/Scripts/GameContext/Service/Claims.h"

namespace Quillmarsh {

namespace {

Claim ClaimFor(const HttpProductListData& product) {
    auto& record = *GameDataHander::Ins()->UserData();
    auto bought = KeyItemsChange{.acorns = product.num}.AppliedToCopyOf(record);
    bought.Version += Claims::PurchaseLead;
    return {.kind = ClaimKind::Purchase,
            .id = product.productId,
            .rewards = {{ItemTypeEnum::Acorn, product.num}},
            .keyItems = WriteJson(bought)};
}

void SetBalance(int64_t gold) { GameDataEx::SetCurrency(GameDataHander::Ins()->BaseData(), EconomyType::Gold, gold); }

} // namespace

Task<bool> PurchaseAcornCommand::ExecuteCore(HttpProductListData data) {
    LoadingHold loading(this, 0.4);
    bool isBought = co_await Buy(data);
    Forget(Conclude(data, isBought));
    co_return isBought;
}

// Nobody waits for the balance.
Task<> PurchaseAcornCommand::Conclude(HttpProductListData data, bool isBought) {
    if (!_isBalanceKnown) co_await AskForBalance();
    if (!isBought) co_return;
    auto& owned = GameDataHander::Ins()->BaseData();
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::BuyAcorn, data.num, owned.AcornN, owned.GoldN,
                                                 data.gold);
}

// Nothing is sent twice, for the server might take the coins twice.
Task<bool> PurchaseAcornCommand::Buy(HttpProductListData data) {
    auto claims = Claims::Ins();
    auto earlier = Claims::Open(ClaimKind::Purchase);
    bool isClear = co_await claims->Settle(ClaimKind::Purchase);
    // The player tries again what had only seemed to fail.
    if (!earlier.empty() && earlier.front().id == data.productId && claims->IsCredited(earlier.front())) co_return true;
    // The server may still have it before it.
    if (!isClear) co_return false;

    // Another device may have bought acorns, too. The server would replace them with what this one has.
    if (!co_await Game::Command<RenewKeyItemsCommand>()->Execute()) co_return false;
    auto pack = ClaimFor(data);
    // What the acorns are added to, should the game end before the answer.
    PlayerInfoPrefs::Write(GameDataHander::Ins()->UserData()->KeyItems());
    co_return co_await claims->Make({pack}, [this, pack] { return Pay(pack.id, pack.keyItems); });
}

Task<CommonResult<>> PurchaseAcornCommand::Pay(int64_t productId, std::string keyItems) {
    auto payment = GameDataHander::Ins()->HoldPayment(ReadJson<KeyItemsData>(keyItems).Version);
    auto reply = co_await Game::Command<PostBuyProductCommand>()->Execute(productId, keyItems);
    if (!reply.IsSuccess()) co_return reply.AsFailure();
    SetBalance(reply.Value().gold);
    _isBalanceKnown = true;
    co_return Success();
}

Task<> PurchaseAcornCommand::AskForBalance() {
    auto shop = co_await Game::Command<GetBuyProductListCommand>()->Execute();
    if (shop.IsSuccess()) SetBalance(shop.Value().gold);
}

} // namespace Quillmarsh
