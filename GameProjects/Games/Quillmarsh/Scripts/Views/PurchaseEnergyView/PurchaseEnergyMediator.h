#pragma once
#include "Quillmarsh/Scripts/Views/PopUpBase/PopUpMediator.h"
#include "Quillmarsh/Scripts/Views/PurchaseEnergyView/PurchaseEnergyView.h"

namespace Quillmarsh {

// Shows the player's energy, sells more for acorns, and uses the packs that were won.
class PurchaseEnergyMediator : public PopUpOf<PurchaseEnergyView> {
public:
    // Reports the opening.
    void SetData(ShopOpening opening);
    // Draws the energy as it is now.
    void RefreshState();

private:
    void OnOpen() override;
    void OnEnable() override;
    void OnDisable() override { _whileShown.Dispose(); }

    void FillRows();
    void RefreshRows();
    Task<> Buy(Ref<EnergyItem> row, CancellationToken token);
    Task<> Use(Ref<EnergyItem> row, CancellationToken token);
    Task<> ShowGain(Ref<EnergyItem> row, CancellationToken token);

    std::vector<Ref<EnergyItem>> _energyItems;
    Subscriptions _whileShown;
    // A purchase or a use, until its energy has landed, so that a double tap counts once.
    Task<> _refill = CompletedTask();
};

} // namespace Quillmarsh
