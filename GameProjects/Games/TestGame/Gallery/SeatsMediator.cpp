#include "GameProjects/Games/TestGame/Gallery/SeatsMediator.h"
#include "GameProjects/GameLauncher/Command/CommonBridgeCommand/FileCommands.h"
#include "GameProjects/GameLauncher/GameLauncherContext.h"
#include "engine/core/Format.h"
#include "engine/io/Random.h"

namespace TestGame {

void SeatsMediator::OnLoaded() {
    PageMediator::OnLoaded();
    _emote = ViewHelper::ConnectMediator<EmojiBubbleMediator>(Self(), View()->Emote, false, false);
    _phrase = ViewHelper::ConnectMediator<ShortcutMediator>(Self(), View()->Phrase, false, false);

    for (int id = 1; auto key : View()->EmoteKeys)
        Keep(key->Clicked.Subscribe([this, emoteId = id++] { Forget(ShowEmote(Pick(emoteId), Token())); }));
    for (auto key : View()->PhraseKeys) {
        auto phrase = key->Owner()->GetInChildren<Text>()->GetText();
        Keep(key->Clicked.Subscribe([this, phrase] { Forget(_phrase->Show(phrase)); }));
    }
}

IM_EMOTE SeatsMediator::Pick(int emoteId) const {
    if (emoteId < std::ssize(View()->EmoteKeys)) return {emoteId};
    return {.emoteId = emoteId, .resultFileName = Format("dice_{}.png", Random::Common().Range(1, 7)), .duration = 2};
}

Task<> SeatsMediator::ShowEmote(IM_EMOTE emote, CancellationToken token) {
    auto files =
        co_await Attach(Launcher::Command<GetEmotionResourceCommand>()->Execute(emote.emoteId, emote.resultFileName), token);
    co_await _emote->Show(emote, files.animFile, files.resultFile, emote.duration, token);
}

} // namespace TestGame
