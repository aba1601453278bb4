/*
 * Leads from the start key, or from the wish to play on, through the download of the map to the
 * level's pop-up. Both ways meet in LevelPanelPopup. They share _download, which each renews so
 * that the newest request counts, and _downloadTimeout, which limits the wait.
 */
#include "GameLauncher/Common/BasePanel/Seen.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Common/Toast/ToastCommand.h"
#include "GameLauncher/GameLauncherContext.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameMapDownloader.h"
#include "Quillmarsh/Scripts/LanguageKey.h"
#include "Quillmarsh/Scripts/Views/HomeView/HomeMediator.h"
#include "Quillmarsh/Scripts/Views/HomeView/StartGameMediator.h"
#include "Quillmarsh/Scripts/Views/ResBarView/ResBarMediator.h"
#include "engine/tasks/Timer.h"

namespace Quillmarsh {

bool HomeMediator::IsStyleOver() {
    auto& current = GameDataHander::Ins()->CurEnterLevel();
    return GameMapDownloader::Ins()->IsStyleLevelOver(current.styleType, current.LevelId);
}

// While the wish to play on is set, the welcome is about to start the level by itself, so a tap is
// ignored.
void HomeMediator::OnClickStartBtn() {
    if (_isContinue) return;
    if (IsStyleOver()) return Game::Toast(LanguageKey::StylePassed);
    Forget(LevelPanelPopup());
}

// A tap during the label's change renews _download and thereby cancels this wish, so the pop-up is
// not asked for twice.
Task<> HomeMediator::ContinueLevelStartPopup(CancellationToken token) {
    auto wish = _download.Renew({token});
    co_await View()->ShowLevelChange(true, wish, LevelLabel(GameDataHander::Ins()->CurEnterLevel().LevelId));
    if (!wish.IsCancelled()) co_await LevelPanelPopup();
}

Task<> HomeMediator::LevelPanelPopup() {
    // A second tap does not put the timeout off.
    if (!_downloadTimeout)
        _downloadTimeout = Timer::After(GameMapDownloader::LongestWait, [this] { CancelLevelPanelPopupDownload(); });
    auto style = GameDataHander::Ins()->CurEnterLevel().styleType;
    bool isLoaded = co_await GameMapDownloader::Ins()->LoadCurrentLevel(style, _download.Renew({Token()}));
    _downloadTimeout.Dispose();
    // A map that comes while another screen covers the home opens nothing and tells nothing.
    if (!isLoaded)
        Game::ToastLoadFailed();
    else if (IsSeen(Self()))
        ViewHelper::LoadSubView<ResBarMediator, StartGameMediator>();
}

// Runs from the timer in LevelPanelPopup. The download's token is cancelled before the player is
// told that the network is busy.
void HomeMediator::CancelLevelPanelPopupDownload() {
    CancelDownload();
    GameMapDownloader::Ins()->AbandonCurrentLevel(GameDataHander::Ins()->CurEnterLevel().styleType);
    Game::ToastText(CommonLanguages::Get(ELanguageKey::NetworkBusyNow));
}

void HomeMediator::CancelDownload() {
    _downloadTimeout.Dispose();
    _download.Cancel();
}

} // namespace Quillmarsh
