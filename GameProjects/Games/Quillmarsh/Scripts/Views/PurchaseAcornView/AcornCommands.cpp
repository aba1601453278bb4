#include "Quillmarsh/Scripts/Views/PurchaseAcornView/AcornCommands.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "Quillmarsh/Scripts/GameContext/Command/SaveCommands.h"
#include "Quillmarsh/Scripts/GameContext/Service/Claims.h"

namespace Quillmarsh {

Task<bool> PurchaseAcornCommand::ExecuteCore(HttpProductListData data) {
    LoadingHold loading(this, 0.4);
    auto claims = Claims::Ins();
    if (!co_await claims->Settle(ClaimKind::Purchase)) co_return false;
    auto& record = *GameDataHander::Ins()->UserData();
    // What the acorns are added to, should the game end before the answer.
    PlayerInfoPrefs::Write(record.KeyItems());
    Claim pack{.kind = ClaimKind::Purchase,
               .id = data.productId,
               .rewards = {{ItemTypeEnum::Acorn, data.num}},
               .keyItems = WriteJson(KeyItemsChange{.acorns = data.num}.AppliedToCopyOf(record))};
    _goldLeft = record.BaseData.GoldN - data.gold;
    if (!co_await claims->Make({pack}, [this, pack] { return Pay(pack.id, pack.keyItems); })) co_return false;

    GameDataEx::SetCurrency(record.BaseData, EconomyType::Gold, _goldLeft);
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::BuyAcorn, data.num, record.BaseData.AcornN,
                                                 record.BaseData.GoldN, data.gold);
    co_return true;
}

Task<CommonResult<>> PurchaseAcornCommand::Pay(int64_t productId, std::string keyItems) {
    auto reply = co_await Game::Command<PostBuyProductCommand>()->Execute(productId, keyItems);
    if (!reply.IsSuccess()) co_return reply.AsFailure();
    _goldLeft = reply.Value().gold;
    co_return Success();
}

} // namespace Quillmarsh
