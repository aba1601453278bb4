#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectHandPlayer.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "engine/tasks/Wait.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

void SelectHandPlayer::Init(Held<BaseMediator> parent, const std::string& portraitUrl) {
    if (!_userPortraitMediator) {
        _userPortraitMediator = ViewHelper::ConnectMediator<CommonUserPortraitMediator>(parent, _userPortraitView);
        _shortcutMediator = ViewHelper::ConnectMediator<ShortcutMediator>(parent, _shortcutView);
        _emojiBubbleMediator = ViewHelper::ConnectMediator<EmojiBubbleMediator>(parent, _emojiBubbleView);
        StopAnimate();
    }
    if (portraitUrl != _userPortraitMediator->PortraitUrl()) _userPortraitMediator->Show(portraitUrl, {}, true);
}

Task<> SelectHandPlayer::ShowShortcut(std::string tip, CancellationToken token) {
    if (!_shortcutMediator) co_return;
    if (tip.empty()) co_return StopAnimate();
    token = Appear(token);
    Forget(_shortcutMediator->Show(tip, token, false));
    co_await _anim->Show(token);
    co_await Wait::Seconds(ZorvikFightModel::ShortcutHoldDuration, token);
    co_await Disappear(token);
}

Task<> SelectHandPlayer::ShowEmoji(IM_EMOTE emote, std::string svgaDirectory, std::string resultPath,
                                   CancellationToken token) {
    if (!_emojiBubbleMediator) co_return;
    if (!EmojiMediator::CheckValid(emote, svgaDirectory, resultPath)) co_return StopAnimate();
    token = Appear(token);
    auto emoji = _emojiBubbleMediator->Show(emote, svgaDirectory, resultPath, double(emote.duration), token, false);
    co_await _anim->Show(token);
    co_await emoji;
    co_await Disappear(token);
}

void SelectHandPlayer::StopAnimate() {
    _linkCts.Cancel();
    _shortcutMediator->SetVisible(false);
    _emojiBubbleMediator->SetVisible(false);
    Owner()->SetActive(false);
}

CancellationToken SelectHandPlayer::Appear(CancellationToken token) {
    StopAnimate();
    Owner()->SetActive(true);
    return _linkCts.Renew({token, Token()});
}

Task<> SelectHandPlayer::Disappear(CancellationToken token) {
    co_await _anim->Hide(token);
    StopAnimate();
}

} // namespace Zorvik
