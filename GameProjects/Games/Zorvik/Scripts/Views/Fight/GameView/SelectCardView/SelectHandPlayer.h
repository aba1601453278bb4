#pragma once
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/SeatBubbles.h"

namespace Zorvik {

// While the seats are away: a player's portrait, which slides in for as long as it has something to say.
class SelectHandPlayer : public Component {
public:
    FIELDS(_userPortraitView, _bubbles, _anim)

    void Init(Held<BaseMediator> parent, const std::string& portraitUrl);
    // Each takes the place of the bubble before it. With nothing to show, the portrait stays away.
    void ShowShortcut(const std::string& tip);
    void ShowEmoji(const IM_EMOTE& emote, const EmotionResource& files);
    void StopAnimate() { Owner()->SetActive(false); }

private:
    void OnDisable() override { _linkCts.Cancel(); }
    Task<> Say(std::function<Task<>(CancellationToken)> showBubble);

    Ref<CommonUserPortraitView> _userPortraitView;
    Ref<SeatBubbles> _bubbles;
    Ref<ShortcutMoveAnimate> _anim;
    CancellationSource _linkCts;
};

} // namespace Zorvik
