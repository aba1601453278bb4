#pragma once
#include "Zorvik/Scripts/Views/Fight/GameView/LoadSaveView/LoadSaveView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// Counts three seconds down over a saved fight that is about to go on, and then removes itself.
class LoadSaveMediator : public MediatorOf<LoadSaveView> {
public:
    // Resumes when it has gone. Cancelling removes it at once.
    Task<> Show(CancellationToken token);

private:
    void OnLoaded() override;
    void ShowCountdown();

    int _countdown = 3;
};

} // namespace Zorvik
