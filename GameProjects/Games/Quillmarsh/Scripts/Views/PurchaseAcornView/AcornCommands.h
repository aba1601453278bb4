#pragma once
#include "Quillmarsh/Scripts/Data/RequestStruct.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Quillmarsh {

// None after a failure, which is logged.
class GetBuyProductListCommand : public BaseCommandResultAsync<std::optional<HttpProductListResponse>> {
    Task<std::optional<HttpProductListResponse>> ExecuteCore() override;
};

// Buys a pack with the host's coins, as a Claim and behind the loading overlay. When it gives true, the acorns are
// credited and saved. A failure is logged.
class PurchaseAcornCommand : public BaseCommandResultAsync<bool, HttpProductListData> {
    Task<bool> ExecuteCore(HttpProductListData data) override;
    Task<> Pay(int64_t productId, std::string keyItems);

    int64_t _goldLeft = 0;
};

} // namespace Quillmarsh
