/*
 * Runs a level from its layout to the pass or the end of its time. InitManager loads the song
 * through ChangeMusic and only then subscribes to the tick that drives CountdownCall. The board's
 * callbacks judge each drag and move CurSentenceIndex on; the last line ends the level and pays at
 * once, while the data for the pop-up waits in _pass. SucceedCompleteLevel hands that data out to
 * whoever asks first, the end of the music or the player's skip. GameViewData, GameTimeData and
 * _gameState are the shared state, and changes reach the screen as published records.
 */
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "Quillmarsh/Scripts/EventTrack/EventBlackboard.h"
#include "Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "Quillmarsh/Scripts/FightLogic/Defines/LyricsNumRuleDefines.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/Command/LevelReportCommands.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "Quillmarsh/Scripts/FightLogic/LevelReward.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/ProUsingHelper.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioCommands.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameMapDownloader.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "Quillmarsh/Scripts/Utils/TimeHelper.h"
#include "Quillmarsh/Scripts/Views/PostcardView/Service/PostcardHelper.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Timer.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "foundation/Resource/ResourceManager.h"
#include <algorithm>

namespace Quillmarsh {

namespace {

// The first level's tutorial has a step for each of its lines.
constexpr int GuideLines = 2;

template <class Record> void Publish(const Record& record) { DataEventListener::Hander()->Sender(record); }

} // namespace

LyricsViewDefines::GameState LyricsFightManager::GameState() const {
    using enum LyricsViewDefines::GameState;
    // Paused is never stored: it is what Playing looks like while CanPlay says no. Play therefore
    // goes on by itself once the hindrance is gone, and Init and Over show through unchanged.
    return _gameState == Playing && !LyricsFightController::Instance()->CanPlay() ? Paused : _gameState;
}

void LyricsFightManager::SetGameState(LyricsViewDefines::GameState state) {
    _gameState = state;
    // Kept in step here, since the drag and prop checks read IsGameOver and not the state. Leaving
    // Over, as when time is bought, clears it again.
    GameDataHander::Ins()->IsGameOver = state == LyricsViewDefines::GameState::Over;
}

int LyricsFightManager::FightDuration() const { return int(frame.RealTime() - _startFightTime); }

std::optional<LevelConfigle> LyricsFightManager::LevelRow() const {
    return LevelConfigHelper::Ins()->GetLevelConfigle(GameViewData.curStyleType, GameViewData.curLevel);
}

void LyricsFightManager::InitManager() {
    auto data = GameDataHander::Ins();
    ProUsingHelper::Ins()->DisposeProp();
    data->Save();
    data->isGameScence = true;
    // The postcard is that of the next level: entering level 4 fetches the one for level 5.
    GameMapDownloader::Ins()->PreloadingPostcard(data->CurEnterLevel().styleType, data->CurEnterLevel().LevelId + 1);
    LyricsFightController::LevelScreen()->SetDisable({.isShow = true});
    // ChangeMusic has already told the player and disposed the controller, so no tick may be
    // subscribed after a failure.
    if (!ChangeMusic(ELevelSong::Own)) return;
    _tick = TimeHelper::Ins()->ElspsedCall.Subscribe([this](DateTime) { CountdownCall(); });
    data->LevelData().SetLevelMapId();
}

void LyricsFightManager::Dispose() {
    _tick.Dispose();
    _delayCall.Dispose();
    // Let go before the unloading on the next line, for which a map that is still held could count
    // as in use.
    _mapStruct = nullptr;
    ResourceManager::Instance()->UnloadUnusedProviders();
    ProUsingHelper::Ins()->DisposeProp();
    // Either flag, if left up, would make CanPlay hold the clock of the next level.
    IsToolPlaying = IsGuide = false;
}

bool LyricsFightManager::ChangeMusic(ELevelSong song) {
    auto controller = LyricsFightController::Instance();
    // The old music ends before the new song is looked up, so it is silent even when the lookup
    // fails.
    controller->StopGameMusic();
    if (!LoadMusicData(song)) {
        Log::Error(this, "加载 MusicData 失败 ,MapStruct 数据异常");
        Game::ToastLoadFailed();
        controller->DisposeController();
        return false;
    }
    // Only the level's own song starts the level anew. A replacement keeps the state and lets
    // FightDuration run on, though DescribeLevel gives it the full time again.
    if (song == ELevelSong::Own) {
        SetGameState(LyricsViewDefines::GameState::Init);
        _startFightTime = frame.RealTime();
    }
    // A pass that was not yet shown must not open its pop-up over the new board.
    _pass.reset();

    auto board = EventBlackboard::Ins();
    board->SetContinueAddTime(-1);
    board->SetCostTime(0);
    board->SetEliminateSentence(0);
    board->SetTotalSentence(int(_song.Sentences.size()));

    // The order matters: LayOutBoard and ChooseGuide work on what DescribeLevel has filled in.
    DescribeLevel();
    LayOutBoard();
    Publish(GameViewData);
    auto start = ChooseGuide(song);
    // Set before the record goes out, so that a listener who reacts to it already finds the right
    // IsGuide.
    IsGuide = start.IsLevelGuide || start.IsItemGuide;
    Publish(start);
    // The token is the screen's, so the repeated attempts end with the level.
    if (start.IsLevelGuide) Forget(ReportFirstLevel(controller->LevelScreen()->Token()));
    return true;
}

bool LyricsFightManager::LoadMusicData(ELevelSong song) {
    auto style = GameDataHander::Ins()->CurEnterLevel().styleType;
    _mapStruct = GameMapDownloader::Ins()->GetCurrentLevel(style, song);
    if (!_mapStruct || !_mapStruct->lyrics || !_mapStruct->audio) return false;
    // A copy, because the next line rewrites the words in the player's script. The map keeps its
    // own.
    _song = *_mapStruct->lyrics;
    LanguageHelper::Ins()->LanguageSimpleToTradition(_song);
    LevelConfigHelper::Ins()->AddNewFitlerInfo(_mapStruct->mapid, style);
    return true;
}

void LyricsFightManager::DescribeLevel() {
    auto levels = LevelConfigHelper::Ins();
    auto style = _mapStruct->style;
    int level = _mapStruct->level;
    auto row = levels->GetLevelConfigle(style, level).value();
    // A tutorial level is marked by isInfinite: it cannot time out or be paused.
    GameTimeData = {.totalTime = row.LevelTime, .nowTime = row.LevelTime, .isInfinite = row.IsGuide()};
    GameViewData = {.curStyleType = style,
                    .curLevel = level,
                    .MusicName = _song.MusicName,
                    .SingerName = _song.Singer,
                    .SentenceCount = int(_song.Sentences.size()),
                    .CurSentenceIndex = 1,
                    .curSentence = _song.Sentences.front(),
                    .CountdownTimeData = GameTimeData};
    // The assignment above has replaced the whole record, so a ban from the level before does not
    // linger.
    if (!levels->IsEnableChangeMusic(style, level)) GameViewData.ForbidItems.push_back(ItemTypeEnum::ChangeMusic);
}

void LyricsFightManager::LayOutBoard() {
    std::vector<Lyric> tiles;
    for (auto& line : _song.Sentences) tiles.insert(tiles.end(), line.ALyric.begin(), line.ALyric.end());
    // Ascending by z, and stable, so that words of one layer keep the order of the song. Four
    // words with z 1, 0, 1, 0 come out as the second, fourth, first and third.
    std::ranges::stable_sort(tiles, {}, [](const Lyric& word) { return word.Position.z; });
    LyricsFightController::LevelScreen()->LoadLevelLayer(
        tiles, {.OnEnterWord = [this](auto tile, int index) { return OnEnterWordCallBack(tile, index); },
                .OnCancelSelectedWord = [this](auto tile, int index) { OnUnSelectWordCallBack(tile, index); },
                .OnSelectSentence = [this](auto& chain) { return OnSelectedSentenceCallBack(chain); },
                .OnSelectSentencesSucceed = [this] { OnSelectedSentenceCallBack(); }});
}

StartGameData LyricsFightManager::ChooseGuide(ELevelSong song) const {
    auto& player = GameDataHander::Ins()->GameData();
    // The level number is needed as well, because later tutorial levels are infinite too.
    bool isFirst = GameTimeData.isInfinite && GameViewData.curLevel == 1;
    // With GuideLines at 2, a Guide of 0 or 1 starts the tutorial and 2 does not.
    StartGameData start{.IsShowPause = !GameTimeData.isInfinite, .IsLevelGuide = isFirst && player.Guide < GuideLines};
    // A replacement comes in the middle of a level, where a prop's tutorial would be out of place.
    if (song == ELevelSong::Replacement) return start;
    // Takes the first prop that unlocks at exactly this level and is not yet in toolsGuide. When
    // two qualify, the second waits for another start of the level.
    for (auto& prop : ItemDataHelper::Ins()->GetUsableItemConfigs()) {
        if (!prop || prop->UnlockLevel != GameViewData.curLevel || std::ranges::count(player.toolsGuide, prop->PropId))
            continue;
        start.IsItemGuide = true;
        start.ItemGuideConfig = prop;
        break;
    }
    return start;
}

Task<> LyricsFightManager::ReportFirstLevel(CancellationToken token) {
    // The pause doubles after each failure: 1, 2, 4, 8 seconds and so on. There is no last
    // attempt; it ends with success or with the token.
    for (double pause = 1;
         !(co_await Quiet(Game::Command<PostEnterFirstLevelCommand>(token)->Execute())).Value.IsSuccess(); pause *= 2)
        co_await Wait::RealSeconds(pause, token);
}

bool LyricsFightManager::SelectedWordSucceed(Ref<WordItem> tile, int index) const {
    // The length is tested first, because an index one past the line would read beyond ALyric.
    return IsEnterWord(index) && tile->LyricData() == GameViewData.curSentence.ALyric[index];
}

bool LyricsFightManager::SelectedSentenceResult(const std::vector<Ref<WordItem>>& tiles) const {
    // The lengths count too: five right words of a line of six are not equal to it.
    return std::ranges::equal(tiles, GameViewData.curSentence.ALyric,
                              [](auto& tile, const Lyric& word) { return tile->LyricData() == word; });
}

void LyricsFightManager::PublishPick(Ref<WordItem> tile, int index, LyricGameDataResultTips verdict) const {
    using enum LyricGameDataResultTips;
    // A hidden word adds Hide to the verdict, which lets the panel show the guess without judging
    // it. The index must lie within the line, or at() throws. The tile at index 2 is reported with
    // a SelectedCount of 3.
    Publish(LyricProblemCheckedData{.LevelId = GameViewData.curLevel,
                                    .ResultTips =
                                        (GameViewData.curSentence.ALyric.at(index).Hidden ? Hide : Show) | verdict,
                                    .SelectedCount = index + 1,
                                    .Lyric = tile->LyricData()});
}

bool LyricsFightManager::OnEnterWordCallBack(Ref<WordItem> tile, int index) {
    using enum LyricGameDataResultTips;
    if (!IsEnterWord(index)) return false;
    PublishPick(tile, index, SelectedWordSucceed(tile, index) ? Selected : SelectedError);
    PlaySound(ESoundName::BtnMoveAudio);
    return true;
}

// The empty verdict leaves only Hide or Show, and so says that the tile at this place is no longer
// picked.
void LyricsFightManager::OnUnSelectWordCallBack(Ref<WordItem> tile, int index) { PublishPick(tile, index, {}); }

bool LyricsFightManager::OnSelectedSentenceCallBack(const std::vector<Ref<WordItem>>& tiles) {
    // The finger may lift when a pop-up has come over the board, which could lead out of a level that has been paid.
    bool isCovered = LyricsFightController::LevelScreen()->SubViewsCount() > 0;
    if (isCovered || GameDataHander::Ins()->IsGameOver || !SelectedSentenceResult(tiles)) return false;
    // Both stop before the next line falls due. A drag that fails returns above and leaves them
    // running.
    ProUsingHelper::Ins()->prop_mark->Stop();
    ProUsingHelper::Ins()->prop_magnif->Stop();
    return true;
}

void LyricsFightManager::OnSelectedSentenceCallBack() {
    auto& player = GameDataHander::Ins()->GameData();
    if (player.Guide <= GuideLines) player.AlterGuide(false);

    // Copied, as SetNextLevelId overwrites CurSentenceIndex at the end. The count is from 1, hence
    // the - 1 on the next line.
    int cleared = GameViewData.CurSentenceIndex;
    auto& line = _song.Sentences.at(cleared - 1);
    bool isLast = cleared == GameViewData.SentenceCount;
    // Comes before the music, so that the level is over and paid when the last piece starts.
    // Whatever cuts that piece short then costs the player nothing.
    if (isLast) EndWithLastLine();
    // Each line plays its piece, but only the last one's end passes the level. The manager may be
    // gone by then, which is why self is tested.
    LyricsFightController::Instance()->PlayMusicClip(line.StartTime, line.EndTime,
                                                     [self = Ref<LyricsFightManager>(this), isLast](bool) {
                                                         if (isLast && self) self->SucceedCompleteLevel();
                                                     });
    LyricsFightController::LevelScreen()->View()->Snail->Sing((line.EndTime - line.StartTime) / 1000.0,
                                                              float(cleared) / GameViewData.SentenceCount);
    EventBlackboard::Ins()->SetEliminateSentence(cleared);
    SetNextLevelId(cleared + 1);
}

void LyricsFightManager::EndWithLastLine() {
    // A gramophone that is still on its way would cut off the piece whose end passes the level.
    ProUsingHelper::Ins()->prop_gramo->Stop();
    // Its line stays in the panel, where the guesses now look right.
    for (auto& slot : LyricsFightController::LevelScreen()->GetProblemLyricItemList()) slot->SetSweepState(true);
    // Stops the clock and refuses drags and props while the last piece is still playing.
    SetGameState(LyricsViewDefines::GameState::Over);
    PassLevel();
    // A last line of 6 words gives 1000 + 50 * 6 = 1300 milliseconds before the skip is offered.
    DelayCall(1000 + 50 * int(GameViewData.curSentence.ALyric.size()));
}

void LyricsFightManager::PassLevel() {
    auto data = GameDataHander::Ins();
    auto level = data->CurEnterLevel();
    auto row = LevelRow().value();
    // Has to be read before SetLevelCompleteState further down, which ends the state New.
    bool isFirstTry = level.LeveState == LevelCompleteState::New;
    // Filled before anything is credited, so acornsBefore and energyBefore are the balances
    // without this reward. The rating goes by the time that is left.
    _pass = {.LevelICR = LyricsNumRuleDefines::GetRating(level, GameTimeData.nowTime),
             .reward = {.Power = row.RewardStamina,
                        .Acorn = isFirstTry ? row.FirstPassRewardTokens : row.NotFirstPassRewardTokens,
                        .PostcardID = row.RewardPostcard,
                        .itemDatas = LevelConfigHelper::Ins()->GetLevelRewardItemIDs(level.styleType, level.LevelId)},
             .acornsBefore = data->BaseData().AcornN,
             .energyBefore = data->BaseData().PowerN};
    // Paid from the record itself, so what the pop-up receives is what was credited.
    CreditLevelReward(_pass->reward.Acorn, _pass->reward.Power);
    SetLevelCompleteState(isFirstTry ? LevelCompleteState::FirstSucceed : LevelCompleteState::Succeed);
    if (row.RewardPostcard > 0) PostcardHelper::SendAttainPostcard(row.RewardPostcard);
    data->GameData().GetRewards();
}

void LyricsFightManager::DelayCall(int milliseconds) {
    // The subscription is kept so that a pass, Dispose or OnDestroy can call the timer off; its
    // callback uses this manager.
    _delayCall = Timer::After(milliseconds / 1000.0,
                              [this] { Publish(LevelEndData{.Call = [this] { SucceedCompleteLevel(); }}); });
}

void LyricsFightManager::SetNextLevelId(int lineNumber) {
    GameViewData.CurSentenceIndex = lineNumber;
    // After the last of 6 lines the number is 7. The index shows that, but curSentence stays the
    // last line and no event goes out.
    if (lineNumber > GameViewData.SentenceCount) return;
    GameViewData.curSentence = _song.Sentences[lineNumber - 1];
    Publish(GameSentenceEvent{
        .LevelId = GameViewData.curLevel, .CurSentenceNum = lineNumber, .sentence = GameViewData.curSentence});
}

void LyricsFightManager::SucceedCompleteLevel() {
    // Emptied as it is read. The music's end that follows a skip finds nothing and returns, so the
    // pop-up's data goes out once.
    auto pass = std::exchange(_pass, {});
    if (!pass) return;
    // Otherwise a timer that is still pending would offer the skip after the pass.
    _delayCall.Dispose();
    ProUsingHelper::Ins()->DisposeProp();
    Publish(*pass);
}

void LyricsFightManager::SetLevelCompleteState(LevelCompleteState state) {
    GameDataHander::Ins()->LevelData().UpdataLevelState(GameViewData.curStyleType, state);
}

void LyricsFightManager::AddGameTimerFunc(int seconds) {
    EventBlackboard::Ins()->SetContinueAddTime(seconds);
    // Replaces what is left and does not add to it; totalTime stays. As the state is usually Over
    // by then, SetStartGameState has to follow, or no tick would count.
    GameTimeData.nowTime = seconds;
    Publish(GameTimeData);
    SetStartGameState();
}

void LyricsFightManager::FrozenEvent() {
    GameTimeData.isFrozen = true;
    // A new frost sets the seconds afresh and does not add them to the old ones. nowTime is left
    // as it is.
    GameTimeData.frozenTime = ItemDataHelper::Ins()->GetItemData(ItemTypeEnum::Frozen).value().PropParameter;
    EventBlackboard::Ins()->SetContinueAddTime(GameTimeData.frozenTime);
    Publish(GameTimeData);
}

void LyricsFightManager::CountdownCall() {
    // Asks GameState() and not _gameState, so a tick under a pop-up, a playing prop or an app that
    // is away is simply dropped.
    if (GameState() != LyricsViewDefines::GameState::Playing) return;
    auto& time = GameTimeData;
    // A tick takes from the time or from the frost, not from both. With a frozenTime of 3, three
    // ticks leave nowTime alone, the third ends the frost, and the fourth takes a second.
    if (!time.isFrozen) {
        time.nowTime--;
    } else if (--time.frozenTime <= 0) {
        time.isFrozen = false;
        time.frozenTime = 0;
        ProUsingHelper::Ins()->prop_frozen->Hide();
    }
    EventBlackboard::Ins()->SetCostTime(time.totalTime - time.nowTime - time.frozenTime);
    Publish(time);
    // An infinite level keeps ticking and publishing, but cannot run out.
    if (time.nowTime > 0 || time.isInfinite) return;

    time.nowTime = 0;
    // Over comes before the pop-up, so a finger that lifts from here on clears no line, and the
    // clock stops by the state as well.
    SetGameState(LyricsViewDefines::GameState::Over);
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::LevelTimeout);
    LyricsFightController::Instance()->OpenTimeOverPopupView();
}

void LyricsFightManager::OnDestroy() {
    // Lets go only of what the manager itself holds and, unlike Dispose, calls no other singleton.
    _tick.Dispose();
    _delayCall.Dispose();
    _mapStruct = nullptr;
}

} // namespace Quillmarsh
