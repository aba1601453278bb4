#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "Zorvik/Scripts/Views/ZorvSettlementView/ZorvSettlementView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// The end of a fight: its result, which may be shared, and the way back to the lobby.
class ZorvSettlementMediator : public MediatorOf<ZorvSettlementView>, public IMediatorAndroidBackPressedEvent {
public:
    // Once. Its keys are deaf until the entrance is over.
    void Show(const IM_GameOverInfo& info);
    bool OnAndroidBackPressed() override;

private:
    void OnLoaded() override;
    void Fill(const IM_GameOverInfo& info, bool isChallengeMode);
    Task<> ShowRankUps();
    Task<> Share();
    void GoBack();

    std::string _playId, _qrCodeLink;
    EGameOverReason _reason{};
    bool _isTween = true;
    Task<> _leaving;
};

} // namespace Zorvik
