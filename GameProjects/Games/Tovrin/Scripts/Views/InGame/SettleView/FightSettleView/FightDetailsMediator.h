#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameLauncher/Common/View/ScreenMediator.h"
#include "Tovrin/Scripts/Views/InGame/SettleView/FightSettleView/FightDetailsView.h"

namespace Tovrin {

// The last screen of a battle: both players' figures, and keys to follow the rival, to share, and to end the battle.
class FightDetailsMediator : public ScreenOf<FightDetailsView>, public IMediatorAndroidBackPressedEvent {
public:
    // Resumes when the screen is gone, which the battle's end sees to. Cancelled with the token.
    Task<> SetData(FightDetailsData data, CancellationToken cancelToken, std::string playId, std::string qrCodeLink);
    bool OnAndroidBackPressed() override;

private:
    void OnLoaded() override;
    void OnDestroy() override;
    Task<> ShowOwnSprite(int spriteId, EGameResult gameResult, CancellationToken token);
    Task<> OnClickAttentionBtn();
    Task<> OnClickShareBtn();
    Task<> ShareScreen();
    void OnClickReturnBtn();

    User _otherUser;
    std::string _playAudioName, _playId, _qrCodeLink;
    // Share and return wait for the entrance's end.
    bool _isPlayingTween = false;
    Task<> _sharing;
};

} // namespace Tovrin
