/*
 * Lets a player's portrait slide in, say one thing and slide away again. Both kinds of bubble go
 * through Say, and deactivating the object is what cancels the one in progress.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectHandPlayer.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

void SelectHandPlayer::Init(Held<BaseMediator> parent, const std::string& portraitUrl) {
    auto portrait = ViewHelper::ConnectMediator<CommonUserPortraitMediator>(parent, _userPortraitView);
    if (portraitUrl != portrait->PortraitUrl()) portrait->Show(portraitUrl, {}, true);
}

void SelectHandPlayer::ShowShortcut(const std::string& tip) {
    if (tip.empty()) return StopAnimate();
    Forget(Say([&](CancellationToken token) { return _bubbles->Greet(tip, token); }));
}

void SelectHandPlayer::ShowEmoji(const IM_EMOTE& emote, const EmotionResource& files) {
    if (!EmojiMediator::CheckValid(emote, files.animFile, files.resultFile)) return StopAnimate();
    Forget(Say([&](CancellationToken) { return _bubbles->PlayEmote(emote, files); }));
}

Task<> SelectHandPlayer::Say(std::function<Task<>(CancellationToken)> showBubble) {
    // Switching off and on again cancels the former bubble through OnDisable before a new token is
    // made.
    StopAnimate();
    Owner()->SetActive(true);
    auto token = _linkCts.Renew({Token()});
    // Must be called before the first wait: the callers' lambdas hold their arguments by
    // reference. The bubble thus starts along with the portrait's slide.
    auto bubble = showBubble(token);
    co_await _anim->Show(token);
    co_await Attach(bubble, token);
    co_await _anim->Hide(token);
    StopAnimate();
}

} // namespace Zorvik
