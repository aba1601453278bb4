#pragma once
#include "GameProjects/GameLauncher/Command/IMCommand/IMGroupCommands.h"
#include "GameProjects/GameLauncher/Define/IMSendData.h"
#include "GameProjects/GameLauncher/Views/EmojiView/EmojiBubbleMediator.h"
#include "GameProjects/GameLauncher/Views/ShortcutView/ShortcutMediator.h"
#include "GameProjects/Games/TestGame/Gallery/PageMediator.h"

namespace TestGame {

class SeatsView : public PageView {
public:
    Ref<EmojiBubbleView> Emote;
    // On the user's seat, and on the other.
    Ref<ShortcutView> OwnPhrase, OtherPhrase;
    // In the order of the host's emotes; the last is the die.
    std::vector<Ref<Button>> EmoteKeys;
    // Each sends its label.
    std::vector<Ref<Button>> PhraseKeys;
    FIELDS_OF(PageView, Emote, OwnPhrase, OtherPhrase, EmoteKeys, PhraseKeys)
};

// Two seats of a room. One plays the host's emotes. The other is the user's, whose quick-chat phrases go to the room's
// message group and are shown when they come back from it.
class SeatsMediator : public PageMediator<SeatsView> {
public:
    static constexpr auto GroupId = "seats";

    // On its sender's seat.
    void ShowChat(const IMSendContentChat& chat);

private:
    void OnLoaded() override;
    void OnDestroy() override;
    Task<IMResult> Join();
    Task<> Say(std::string phrase, CancellationToken token);
    IM_EMOTE Pick(int emoteId) const;
    Task<> ShowEmote(IM_EMOTE emote, CancellationToken token);

    Held<BaseContext> _game;
    Held<EmojiBubbleMediator> _emote;
    Held<ShortcutMediator> _ownPhrase, _otherPhrase;
    Task<IMResult> _joining;
};

} // namespace TestGame
