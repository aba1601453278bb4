#pragma once
#include "Quillmarsh/Scripts/Views/ResBarView/ResBarView.h"
#include "framework/view/BaseMediator.h"

namespace Quillmarsh {

// The top of the lobby: acorns and energy, which open their shops, and the time until the next point of energy.
class ResBarMediator : public MediatorOf<ResBarView> {
public:
    // Ends when the icon has reached the energy bar.
    Task<> GetUnlimitEnergy() { return View()->FlyUnlimitEnergy(Token()); }
    // Credits the energy that has come back, and shows the countdown for as long as there is one.
    void RefreshRecoveryPowerTime();

private:
    void OnLoaded() override;
    void OnEnable() override;
    void OnDisable() override;

    Subscriptions _whileEnabled;
    Subscription _countdown;
};

} // namespace Quillmarsh
