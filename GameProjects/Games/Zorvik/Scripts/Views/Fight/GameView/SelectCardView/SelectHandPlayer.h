#pragma once
#include "GameProjects/GameLauncher/Views/CommonUserPortrait/CommonUserPortraitMediator.h"
#include "GameProjects/GameLauncher/Views/EmojiView/EmojiBubbleMediator.h"
#include "GameProjects/GameLauncher/Views/ShortcutView/ShortcutMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"

namespace Zorvik {

// While the seats are away: a player's portrait, which slides in for as long as it has something to say.
class SelectHandPlayer : public Component {
public:
    FIELDS(_userPortraitView, _shortcutView, _emojiBubbleView, _anim)

    void Init(Held<BaseMediator> parent, const std::string& portraitUrl);
    // Each takes the place of the bubble before it, whose task is cancelled.
    Task<> ShowShortcut(std::string tip, CancellationToken token);
    Task<> ShowEmoji(IM_EMOTE emote, std::string svgaDirectory, std::string resultPath, CancellationToken token);

private:
    void OnDisable() override { _linkCts.Cancel(); }

    void StopAnimate();
    CancellationToken Appear(CancellationToken token);
    Task<> Disappear(CancellationToken token);

    Ref<CommonUserPortraitView> _userPortraitView;
    Ref<ShortcutView> _shortcutView;
    Ref<EmojiBubbleView> _emojiBubbleView;
    Ref<ShortcutMoveAnimate> _anim;
    Held<CommonUserPortraitMediator> _userPortraitMediator;
    Held<ShortcutMediator> _shortcutMediator;
    Held<EmojiBubbleMediator> _emojiBubbleMediator;
    CancellationSource _linkCts;
};

} // namespace Zorvik
