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

// Another device may have bought acorns, too. The server would replace them with what this one has.
Task<> TakeOverNewerKeyItems() {
    auto game = Game::Token();
    auto stored = (co_await Attempt(UserDataService::Ins()->GetKeyItemsData())).Value;
    game.ThrowIfCancelled();
    if (stored) GameDataHander::Ins()->InitKeyItemsData(stored->userData);
}

} // namespace

Task<bool> PurchaseAcornCommand::ExecuteCore(HttpProductListData data) {
    LoadingHold loading(this, 0.4);
    auto& record = *GameDataHander::Ins()->UserData();
    _goldLeft = record.BaseData.GoldN - data.gold;
    if (!co_await Buy(data)) co_return false;
    GameDataEx::SetCurrency(record.BaseData, EconomyType::Gold, _goldLeft);
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::BuyAcorn, data.num, record.BaseData.AcornN,
                                                 record.BaseData.GoldN, data.gold);
    co_return true;
}

Task<bool> PurchaseAcornCommand::Buy(HttpProductListData data) {
    auto claims = Claims::Ins();
    auto earlier = Claims::Open(ClaimKind::Purchase);
    bool isAgain = !earlier.empty() && earlier.front().id == data.productId;
    co_await claims->Settle(ClaimKind::Purchase);
    // The player tries again what had only seemed to fail.
    if (isAgain && claims->IsCredited(earlier.front())) co_return true;

    // The server may still have it before it. Made again, it is the same purchase, and paid once; another has to wait.
    auto open = Claims::Open(ClaimKind::Purchase);
    if (!open.empty() && !isAgain) co_return false;
    if (open.empty()) co_await TakeOverNewerKeyItems();
    auto pack = open.empty() ? ClaimFor(data) : open.front();
    // What the acorns are added to, should the game end before the answer.
    PlayerInfoPrefs::Write(GameDataHander::Ins()->UserData()->KeyItems());
    co_return co_await claims->Make({pack}, [this, pack] { return Pay(pack.id, pack.keyItems); });
}

Task<CommonResult<>> PurchaseAcornCommand::Pay(int64_t productId, std::string keyItems) {
    auto reply = co_await Game::Command<PostBuyProductCommand>()->Execute(productId, keyItems);
    if (!reply.IsSuccess()) co_return reply.AsFailure();
    _goldLeft = reply.Value().gold;
    co_return Success();
}

} // namespace Quillmarsh
