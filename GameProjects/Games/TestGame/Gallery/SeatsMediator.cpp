/*
 * Runs a page with two seats: emote keys play on one, and phrases are sent to a message group and
 * shown on their sender's seat. Say waits for Join and then sends, but shows nothing itself; the
 * phrase appears when the group's message reaches MemberChatCommand, which hands it to ShowChat.
 * Emotes stay local: Pick describes one and ShowEmote fetches its files and plays it.
 */
#include "GameProjects/Games/TestGame/Gallery/SeatsMediator.h"
#include "GameProjects/GameLauncher/Command/CommonBridgeCommand/FileCommands.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameProjects/GameLauncher/Common/Emotion/SendChatCommand.h"
#include "GameProjects/GameLauncher/Common/Toast/ToastCommand.h"
#include "GameProjects/GameLauncher/GameLauncherContext.h"
#include "GameProjects/GameLauncher/Model/GameStartParamsModel.h"
#include "GameProjects/GameLauncher/Model/RunningGameModel.h"
#include "engine/core/Format.h"
#include "engine/io/Random.h"
#include "kit/bridge/im/TIMService.h"

namespace TestGame {

using namespace Kesto::Kit::TIM;

namespace {

constexpr int RoomId = 1;

class MemberChatCommand : public TIMCommand<IMSendContentChat> {
    void OnMessage(const IMSendContentChat& chat, const TIMServerMessage&) override {
        // The mediators are looked up for each message, so one that arrives with no such page open
        // does nothing.
        for (auto& seats : ViewHelper::GetMediators<SeatsMediator>()) seats->ShowChat(chat);
    }
};

} // namespace

void SeatsMediator::OnLoaded() {
    PageMediator::OnLoaded();
    _emote = ViewHelper::ConnectMediator<EmojiBubbleMediator>(Self(), View()->Emote, false, false);
    _ownPhrase = ViewHelper::ConnectMediator<ShortcutMediator>(Self(), View()->OwnPhrase, false, false);
    _otherPhrase = ViewHelper::ConnectMediator<ShortcutMediator>(Self(), View()->OtherPhrase, false, false);

    // Ids count from 1 in the order of the keys, and each handler keeps its own.
    for (int id = 1; auto key : View()->EmoteKeys)
        Keep(key->Clicked.Subscribe([this, emoteId = id++] { Forget(ShowEmote(Pick(emoteId), Token())); }));
    for (auto key : View()->PhraseKeys) {
        auto phrase = key->Owner()->GetInChildren<Text>()->GetText();
        Keep(key->Clicked.Subscribe([this, phrase] { Forget(Say(phrase, Token())); }));
    }

    _game = Launcher::GameContext();
    // The service has to be there before the command is injected, and the command before joining,
    // so that the group's first message finds its handler.
    _game->AddService<TIMService>();
    _game->GetService<TIMService>()->InjectCommands(
        {Declare<MemberChatCommand>(TIMCommandAttribute{SendChatCommand::Action})});
    Forget(Join());
}

void SeatsMediator::OnDestroy() { Forget(_game->GetCommand<QuitIMGroupCommand>()->Execute(GroupId)); }

// Asks the host again only after a failure, as when the screen was opened without a network.
Task<IMResult> SeatsMediator::Join() {
    // A join still under way or one that ended with code 0 is shared. One that threw or was
    // refused with another code is replaced, so pressing a phrase key is also the retry.
    bool joined = _joining && (!_joining.Finished() || (_joining.Succeeded() && _joining.Result().code == 0));
    if (!joined) _joining = _game->GetCommand<JoinIMGroupCommand>()->Execute(GroupId);
    return _joining;
}

Task<> SeatsMediator::Say(std::string phrase, CancellationToken token) {
    int code = (co_await Attach(Join(), token)).code;
    // A failed join skips the sending and keeps its code, so either failure ends in the same
    // single toast.
    if (code == 0)
        code = co_await Attach(_game->GetCommand<SendChatCommand>()->Execute(RoomId, GroupId, phrase), token);
    if (code != 0) _game->GetCommand<ToastCommand>()->Execute(CommonLanguages::Get(ELanguageKey::ConnectionFailed));
}

void SeatsMediator::ShowChat(const IMSendContentChat& chat) {
    bool own = chat.userId == Launcher::Model<GameStartParamsModel>()->UserId();
    // The emote and the other's phrase share a seat, so each hides the other; ShowEmote does the
    // reverse.
    if (!own) _emote->SetVisible(false);
    Forget((own ? _ownPhrase : _otherPhrase)->Show(chat.message));
}

IM_EMOTE SeatsMediator::Pick(int emoteId) const {
    // With six keys, ids 1 to 5 play as they are, and 6 is the die. Its face is drawn here, so the
    // files fetched and the emote shown agree on it.
    if (emoteId < std::ssize(View()->EmoteKeys)) return {emoteId};
    return {.emoteId = emoteId, .resultFileName = Format("dice_{}.png", Random::Common().Range(1, 7)), .duration = 2};
}

Task<> SeatsMediator::ShowEmote(IM_EMOTE emote, CancellationToken token) {
    auto files = co_await Attach(
        Launcher::Command<GetEmotionResourceCommand>()->Execute(emote.emoteId, emote.resultFileName), token);
    // Only now that the files are there, so the phrase stays up while they load.
    _otherPhrase->SetVisible(false);
    co_await _emote->Show(emote, files.animFile, files.resultFile, emote.duration, token);
}

} // namespace TestGame
