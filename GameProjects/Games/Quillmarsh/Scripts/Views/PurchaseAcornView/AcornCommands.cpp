#include "GameProjects/Games/Quillmarsh/Scripts/Views/PurchaseAcornView/AcornCommands.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Data/GameDataEx.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Data/GameDataHander.h"
#include "GameProjects/Games/Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Command/SaveCommands.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Service/GameRequest.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Service/UserDataService.h"

namespace Quillmarsh {
namespace {

Task<> PayForProduct(int64_t productId, std::string keyItems) {
    auto reply = co_await UserDataService::Ins()->PostBuyProduct(productId, keyItems);
    GameDataEx::SetCurrency(GameDataHander::Ins()->BaseData(), EconomyType::Gold, reply.gold);
}

} // namespace

Task<std::optional<HttpProductListResponse>> GetBuyProductListCommand::ExecuteCore() {
    return GameRequest::OrLogged(UserDataService::Ins()->GetProducts());
}

Task<bool> PurchaseAcornCommand::ExecuteCore(HttpProductListData data) {
    KeyItemsChange change{.acorns = data.num, .send = std::bind_front(PayForProduct, data.productId)};
    if (!co_await Context()->GetCommand<ChangeKeyItemsCommand>()->Execute(change)) co_return false;
    auto& record = *GameDataHander::Ins()->UserData();
    PlayerInfoPrefs::Write(record);
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::BuyAcorn, data.num, record.BaseData.AcornN,
                                                 record.BaseData.GoldN, data.gold);
    co_return true;
}

} // namespace Quillmarsh
