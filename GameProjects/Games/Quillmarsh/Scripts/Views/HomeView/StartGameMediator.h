#pragma once
#include "Quillmarsh/Scripts/Views/HomeView/StartGameView.h"
#include "Quillmarsh/Scripts/Views/PopUpBase/PopUpMediator.h"

namespace Quillmarsh {

// Names the current level and its cost, takes the energy, and starts it. The home opens it once the map is there.
class StartGameMediator : public PopUpOf<StartGameView> {
public:
    void RefreshState();
    bool IsStarting() const { return _isStarting; }

private:
    void OnOpen() override;
    void OnClickCloseBtn() override;

    Task<> OnClickStartBtn(CancellationToken token);
    // False when it has opened the shop instead, or the server has refused.
    Task<bool> SpendEnergy(int cost, CancellationToken token);
    Task<> LevelStartAsync(CancellationToken token);

    // From a tap on the start key until it has failed, or the pop-up closes.
    bool _isStarting = false;
};

} // namespace Quillmarsh
