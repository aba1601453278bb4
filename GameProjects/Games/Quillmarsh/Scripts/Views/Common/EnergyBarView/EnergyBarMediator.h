#pragma once
#include "GameLauncher/Common/View/ScreenMediator.h"
#include "Quillmarsh/Scripts/Views/Common/EnergyBarView/EnergyBarView.h"

namespace Quillmarsh {

// Shows the player's energy, or for how long it is unlimited. Its host connects it to a view in its own layout.
class EnergyBarMediator : public ScreenOf<EnergyBarView> {
public:
    // May be left empty.
    std::function<void()> OnClickBtnEvent;

    // "24/30", and the share of the bar that this fills.
    static std::string EnergyText(int64_t energy);
    static float EnergyFill(int64_t energy);

    void RefreshEnergy();
    // Counts up, ahead of the model's change; never down. Cancelling jumps to the target and ends normally.
    Task<> ShowNumberTween(int64_t current, int64_t target, CancellationToken token);
    void OnClickEnergyBtn();

private:
    void OnLoaded() override;
    void OnDestroy() override { _countdown.Dispose(); }

    Subscription _countdown;
};

} // namespace Quillmarsh
