#pragma once
#include "Quillmarsh/Scripts/Views/Common/AcornBar/AcornBarMediator.h"
#include "Quillmarsh/Scripts/Views/PopUpBase/PopUpMediator.h"
#include "Quillmarsh/Scripts/Views/PurchaseAcornView/PurchaseAcornView.h"

namespace Quillmarsh {

// Sells acorns for the host's coins. Open it with OpenAcornShop.
class PurchaseAcornMediator : public PopUpOf<PurchaseAcornView> {
public:
    // Reports the opening.
    void SetData(ShopOpening opening);
    // Fetches the packs and the player's coins.
    Task<> PullData();
    Task<> ShowAcornBarChange(int64_t currentValue, int64_t aimValue);

private:
    void OnOpen() override;
    Ref<Transform> ExtraPanel() const override { return View()->TaskPanel; }

    void WatchGold();
    void ShowProducts(const std::vector<HttpProductListData>& products);
    Task<> Buy(Ref<AcornItem> row, CancellationToken token);

    std::vector<Ref<AcornItem>> _acornItems;
    Held<AcornBarMediator> _acornBarMediator;
    // Until its acorn has landed, so that a double tap buys once.
    Task<> _purchase = CompletedTask();
};

} // namespace Quillmarsh
