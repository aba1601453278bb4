/*
 * Shows an emote or a phrase in the bubbles of a seat. The files of an emote are fetched first and
 * then played; a phrase goes straight to its bubble. Both mediators are connected on first use,
 * and whatever is shown through PlayEmote or ShowShortcut hides the former bubble first.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/SeatBubbles.h"
#include "GameLauncher/Command/CommonBridgeCommand/FileCommands.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

void SeatBubbles::Connect() {
    // The two are connected together, so `_emote` alone tells, here and in Cancel, whether both
    // exist.
    if (_emote) return;
    _emote = ViewHelper::ConnectMediator<EmojiBubbleMediator>(FightScreens::Game(), EmojiView, false, false);
    _phrase = ViewHelper::ConnectMediator<ShortcutMediator>(FightScreens::Game(), ShortcutView, false, false);
}

Task<> SeatBubbles::FetchAndShow(IM_EMOTE emote) {
    auto files =
        co_await Fight::Command<GetEmotionResourceCommand>(Token())->Execute(emote.emoteId, emote.resultFileName);
    // The seat may have been switched off during the fetch.
    if (ActiveAndEnabled()) co_await PlayEmote(emote, files);
}

Task<> SeatBubbles::PlayEmote(const IM_EMOTE& emote, const EmotionResource& files) {
    Connect();
    Cancel();
    return _emote->Show(emote, files.animFile, files.resultFile, emote.duration, Token());
}

void SeatBubbles::ShowShortcut(const std::string& tip) {
    Cancel();
    Forget(Greet(tip, Token()));
}

Task<> SeatBubbles::Greet(std::string line, CancellationToken token) {
    // From ShowShortcut an empty tip thus only clears the seat, since Cancel has already run.
    if (line.empty()) return CompletedTask();
    Connect();
    return _phrase->Show(std::move(line), token, true, ZorvikFightModel::ShortcutHoldDuration);
}

void SeatBubbles::Cancel() {
    if (!_emote) return;
    _emote->SetVisible(false);
    _phrase->SetVisible(false);
}

} // namespace Zorvik
