#pragma once
#include "GameProjects/GameLauncher/Views/EmojiView/EmojiBubbleMediator.h"
#include "GameProjects/GameLauncher/Views/ShortcutView/ShortcutMediator.h"
#include "GameProjects/Games/TestGame/Gallery/PageMediator.h"

namespace TestGame {

class SeatsView : public PageView {
public:
    Ref<EmojiBubbleView> Emote;
    Ref<ShortcutView> Phrase;
    // In the order of the host's emotes; the last is the die.
    std::vector<Ref<Button>> EmoteKeys;
    // Each says its label.
    std::vector<Ref<Button>> PhraseKeys;
    FIELDS_OF(PageView, Emote, Phrase, EmoteKeys, PhraseKeys)
};

// Two seats of a room: one plays the host's emotes, the other says quick-chat phrases.
class SeatsMediator : public PageMediator<SeatsView> {
    void OnLoaded() override;
    IM_EMOTE Pick(int emoteId) const;
    Task<> ShowEmote(IM_EMOTE emote, CancellationToken token);

    Held<EmojiBubbleMediator> _emote;
    Held<ShortcutMediator> _phrase;
};

} // namespace TestGame
