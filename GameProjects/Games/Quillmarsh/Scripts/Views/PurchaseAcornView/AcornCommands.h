#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "Quillmarsh/Scripts/GameContext/Service/UserDataService.h"

namespace Quillmarsh {

class GetBuyProductListCommand : public ServerCall<&UserDataService::GetProducts, Manners::Asks.Logged()> {};
// Pays for a pack. PurchaseAcornCommand sees to the rest.
class PostBuyProductCommand : public ServerCall<&UserDataService::PostBuyProduct, Manners::Changes.Logged()> {};

// Buys a pack with the host's coins, as a Claim and behind the loading overlay. When it gives true, the acorns are
// credited and saved. A failure is logged. While it is not known what has become of a purchase, there is no other.
class PurchaseAcornCommand : public BaseCommandResultAsync<bool, HttpProductListData> {
    Task<bool> ExecuteCore(HttpProductListData data) override;
    Task<bool> Buy(HttpProductListData data);
    // Shows what the purchase has left of the coins, and reports it.
    Task<> Conclude(HttpProductListData data, bool isBought);
    Task<CommonResult<>> Pay(int64_t productId, std::string keyItems);
    // For when the answer that names it was lost.
    Task<> AskForBalance();

    bool _isBalanceKnown = false;
};

} // namespace Quillmarsh
