/*
 * Carries a level from download to play and back to the home. InitController renews the run,
 * fetches missing files and hands over to LyricsFightManager; ExecuteStartPlayingGame hides the
 * home, and DisposeController cancels the run, disposes of the manager and shows the home again.
 * Music requests become commands, with the song taken from the manager.
 */
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/EventTrack/EventBlackboard.h"
#include "Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioCommands.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameMapDownloader.h"
#include "Quillmarsh/Scripts/Views/HomeView/HomeMediator.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Quillmarsh {

using LyricsViewDefines::GameState;

Held<LyricsMediator> LyricsFightController::LevelScreen() { return ViewHelper::GetMediator<LyricsMediator>(); }

void LyricsFightController::PreloadLyricsViewPrefab(Held<BaseMediator> parent) {
    ViewHelper::LoadSubView<LyricsMediator>(parent)->SetDisable({.isShow = false});
}

void LyricsFightController::InitController() { Forget(DownloadGameMap(_run.Renew({Game::Token()}))); }

Task<> LyricsFightController::DownloadGameMap(CancellationToken token) {
    auto style = GameDataHander::Ins()->CurEnterLevel().styleType;
    auto maps = GameMapDownloader::Ins();
    if (!maps->IsStyleLevelDownloadSuccess(style)) {
        // The hold lives for this block, so it is gone before the level opens, and files that are
        // already there bring up none.
        LoadingHold loading(this, 0.4);
        co_await maps->LoadCurrentLevel(style, token);
    }
    // Asked again because the end of the wait does not tell whether the files arrived.
    if (maps->IsStyleLevelDownloadSuccess(style)) co_return OpenLyricsGameView();
    // HasLevelBegun is true for a cancelled run, so code that waits on it is not left waiting for
    // a level that will not open.
    _run.Cancel();
    Game::ToastLoadFailed();
    Log::Error(this, "预下载地图资源失败");
}

void LyricsFightController::OpenLyricsGameView() {
    StopAllAudio();
    LyricsFightManager::Instance()->InitManager();
}

bool LyricsFightController::HasLevelBegun() const {
    // A cancelled run is one whose files could not be had or whose level was left.
    return _run.IsCancelled() || LyricsFightManager::Instance()->GameState() != GameState::Init;
}

void LyricsFightController::DisposeController(std::optional<LevelCompleteState> state) {
    // The state has to reach the manager before it is disposed of below.
    if (state) LyricsFightManager::Instance()->SetLevelCompleteState(*state);
    _run.Cancel();
    StopGameMusic();
    LyricsFightManager::Instance()->Dispose();
    OpenHomeView(true);
    LevelScreen()->SetDisable({.isShow = false});
}

void LyricsFightController::OpenHomeView(bool isShow) {
    if (auto home = ViewHelper::GetMediator<HomeMediator>()) home->SetVisible(isShow);
}

void LyricsFightController::ExecuteStartPlayingGame() {
    // A new song's level has begun already.
    if (!HasLevelBegun()) LyricsFightManager::Instance()->SetStartGameState();
    OpenHomeView(false);
}

void LyricsFightController::ExecuteEnterNextLevelForChangeMusic() {
    auto next = GameDataHander::Ins()->CurEnterLevel();
    auto row = LevelConfigHelper::Ins()->GetLevelConfigle(next.styleType, next.LevelId);
    // A level without a row is treated like one that is no guide level: back to the home, with the
    // state untouched.
    if (!row || !row->IsGuide()) return DisposeController();
    // The song changes on the open screen without going through DownloadGameMap, so the files must
    // be there already.
    if (!GameMapDownloader::Ins()->IsStyleLevelDownloadSuccess(next.styleType)) {
        Log::Error(this, "防止引导关没有下载完成报错, 结束战斗,返回主页");
        return DisposeController();
    }
    EventBlackboard::Ins()->GenerateGameID();
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::ClickStart);
    LyricsFightManager::Instance()->ChangeMusic(ELevelSong::Own);
}

void LyricsFightController::ExecuteSkipPassMusicCommand() {
    // A stopped piece does not call back, so stopping first keeps the last line's callback from
    // following the success given here.
    StopGameMusic();
    LyricsFightManager::Instance()->SucceedCompleteLevel();
}

void LyricsFightController::ExecuteGameGuideCommand(bool isGuide) { LyricsFightManager::Instance()->IsGuide = isGuide; }

void LyricsFightController::ExecuteAddGameTimeCommand(int addTimes) {
    LyricsFightManager::Instance()->AddGameTimerFunc(addTimes);
}

void LyricsFightController::PlayMusicClip(int start, int end, std::function<void(bool)> complete) {
    constexpr int Fade = 200;
    auto song = LyricsFightManager::Instance()->AudioClip();
    // Without a song `complete` is not called either.
    if (!song) return Log::Error(this, "当前关卡歌曲音频为null");
    Game::Command<PlayMusicSegmentCommand>()->Execute(song, start, end, std::move(complete), Fade, Fade);
}

void LyricsFightController::PlayAllMusicClip() {
    auto song = LyricsFightManager::Instance()->AudioClip();
    if (!song) return Log::Error(this, "无法播放完整音乐, 当前关卡歌曲音频为null");
    // The length is in seconds and PlayMusicClip takes milliseconds: 92.5 becomes 92500.
    PlayMusicClip(0, int(song->Length() * 1000));
}

void LyricsFightController::StopGameMusic() { Game::Command<StopMusicCommand>()->Execute(); }

void LyricsFightController::StopAllAudio() { Game::Command<StopAllAudioCommand>()->Execute(); }

} // namespace Quillmarsh
