/*
 * Shows up to two season ranks in one pop-up and then removes it. Show decides which seasons
 * appear and which key ends each; ShowSeasonRank presents one of them and waits. Both keys set the
 * same flag, which works because just one of them is visible at a time.
 */
#include "Tovrin/Scripts/Views/SeasonSettleView/SeasonSettleMediator.h"
#include "GameLauncher/Command/CommonBridgeCommand/DeviceCommands.h"
#include "Tovrin/Scripts/GameContext/Audio/AudioCommands.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace Tovrin {

void SeasonSettleMediator::OnLoaded() {
    _medal = ViewHelper::ConnectMediator<RankMedalMediator>(Self(), View()->RankMedalView);
    for (auto key : {View()->Btn_GoOn, View()->Btn_Close}) {
        OnClick(key, [this] { _isKeyTapped = true; });
        key->Owner()->SetActive(false);
    }
}

Task<> SeasonSettleMediator::Show(SeasonInfo lastSeasonInfo, SeasonInfo currentSeasonInfo) {
    auto token = Token();
    auto goOn = View()->Btn_GoOn, close = View()->Btn_Close;
    // With ranks in both seasons, goOn ends the old one and close the new one. With a rank only in
    // the old season, close ends it, as nothing follows.
    bool isRankedNow = currentSeasonInfo.userSeasonLevel.levelId > 0;
    if (lastSeasonInfo.userSeasonLevel.levelId > 0)
        co_await Quiet(ShowSeasonRank(lastSeasonInfo, LanguageKey::SeasonIsOver, isRankedNow ? goOn : close, token));
    if (isRankedNow && !token.IsCancelled())
        co_await Quiet(ShowSeasonRank(currentSeasonInfo, LanguageKey::SeasonBegins, close, token));
    if (!token.IsCancelled()) ViewHelper::Remove(Self());
}

Task<> SeasonSettleMediator::ShowSeasonRank(SeasonInfo season, int titleId, Ref<Button> key, CancellationToken token) {
    View()->Text_SettleTitle->SetText(Game::Text(titleId, Game::Text(LanguageKey::SeasonName, season.seasonName)));
    Game::Command<SetVibrateCommand>()->Execute(2);
    PlaySound(EAudioName::RankingPage_SeasonSettlement);
    // The key is the only way out, so it comes even when the medal does not.
    auto shown = co_await Attempt(_medal->Show(RankMedalLevel::Of(season.userSeasonLevel), token));
    if (shown.Status == TaskStatus::Faulted) Log::Exception(shown.Exception);
    // Attempt hands back a status, so a cancellation during the medal has to be raised here.
    token.ThrowIfCancelled();

    // Reset for each season, or the tap that ended the first would end the second at once.
    _isKeyTapped = false;
    key->Owner()->SetActive(true);
    co_await Wait::Until([this] { return _isKeyTapped; }, token);
    key->Owner()->SetActive(false);
}

} // namespace Tovrin
