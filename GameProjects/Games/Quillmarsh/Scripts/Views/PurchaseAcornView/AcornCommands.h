#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "Quillmarsh/Scripts/GameContext/Service/UserDataService.h"

namespace Quillmarsh {

class GetBuyProductListCommand : public ServerCall<&UserDataService::GetProducts, Manners::Asks.Logged()> {};
// Pays for a pack. PurchaseAcornCommand sees to the rest.
class PostBuyProductCommand : public ServerCall<&UserDataService::PostBuyProduct, Manners::Changes.Logged()> {};

// Buys a pack with the host's coins, as a Claim and behind the loading overlay. When it gives true, the acorns are
// credited and saved. A failure is logged.
class PurchaseAcornCommand : public BaseCommandResultAsync<bool, HttpProductListData> {
    Task<bool> ExecuteCore(HttpProductListData data) override;
    Task<bool> Buy(HttpProductListData data);
    Task<CommonResult<>> Pay(int64_t productId, std::string keyItems);

    int64_t _goldLeft = 0;
};

} // namespace Quillmarsh
