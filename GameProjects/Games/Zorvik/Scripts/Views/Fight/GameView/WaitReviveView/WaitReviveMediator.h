#pragma once
#include "GameLauncher/Common/BasePanel/BasePanelMediator.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "Zorvik/Scripts/Views/Fight/GameView/WaitReviveView/WaitReviveView.h"

namespace Zorvik {

// The team is down, and either player may pay for a revive. It removes itself when the time for that is over.
class WaitReviveMediator : public MediatorOf<WaitReviveView, BasePanelMediator> {
public:
    void RefreshView(const IM_DyingInfo& dyingInfo);
    // Who has given up.
    void RefreshView();
    // A list without the player leaves the amount as it is.
    void RefreshPlayerGold(const std::vector<PlayerGold>& playersGold);

private:
    void OnLoaded() override;
    void OnDestroy() override;
    void StartTimers(int64_t startTime, int64_t endTime);
    void ShowDiamonds(int64_t amount);
    Task<> GiveUp();
    Task<> Revive();

    Subscription _delayedCountdown, _delayedClose;
    int64_t _diamondNum = 0;
};

} // namespace Zorvik
