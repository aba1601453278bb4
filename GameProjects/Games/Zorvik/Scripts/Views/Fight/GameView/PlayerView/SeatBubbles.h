#pragma once
#include "GameLauncher/Common/Emotion/EmoteData.h"
#include "GameLauncher/Views/EmojiView/EmojiBubbleMediator.h"
#include "GameLauncher/Views/ShortcutView/ShortcutMediator.h"
#include "Zorvik/Scripts/ZorvikModule.h"
#include "kit/bridge/app/AppBridge.h"

namespace Zorvik {

// What a player says at a seat: an emote or a phrase, one at a time. They end when it is switched off.
class SeatBubbles : public Component {
public:
    Ref<EmojiBubbleView> EmojiView;
    Ref<GameLauncher::ShortcutView> ShortcutView;
    FIELDS(EmojiView, ShortcutView)

    void ShowEmote(const IM_EMOTE& emote) { Forget(FetchAndShow(emote)); }
    // Shows an emote whose files are there. Ends when it has gone.
    Task<> PlayEmote(const IM_EMOTE& emote, const EmotionResource& files);
    void ShowShortcut(const std::string& tip);
    // A phrase that leaves an emote alone. Ends when it has gone.
    Task<> Greet(std::string line, CancellationToken token);
    void Cancel();

private:
    void OnDisable() override { Cancel(); }
    void Connect();
    Task<> FetchAndShow(IM_EMOTE emote);

    Held<EmojiBubbleMediator> _emote;
    Held<ShortcutMediator> _phrase;
};

} // namespace Zorvik
