#pragma once
#include "Quillmarsh/Scripts/Config/VolatileConfig.h"
#include "Quillmarsh/Scripts/Data/GameEvents.h"
#include "Quillmarsh/Scripts/Data/MapStruct.h"
#include "Quillmarsh/Scripts/Data/UserData.h"
#include "Quillmarsh/Scripts/FightLogic/Defines/LyricsEventDefines.h"
#include "Quillmarsh/Scripts/FightLogic/Defines/LyricsViewDefines.h"
#include "foundation/Common/MonoSingletonInScene.h"

namespace Quillmarsh {

class WordItem;

// The rules of the level that is played: which line is due, whether a drag spells it, the clock, and what a pass pays.
// It tells the screen through the bus.
class LyricsFightManager : public MonoSingletonInScene<LyricsFightManager> {
public:
    // The first level's tutorial runs, or a prop's.
    bool IsGuide = false;
    bool IsToolPlaying = false;
    // The level as its screen shows it, and its clock. Each song brings new ones.
    GameViewDataEvent GameViewData;
    CountdownTimeEvent GameTimeData;

    LyricsViewDefines::GameState GameState() const;
    // What is played; empty outside a level.
    const Held<MapStruct>& Map() const { return _mapStruct; }
    Held<Engine::AudioClip> AudioClip() const { return _mapStruct ? _mapStruct->audio : nullptr; }
    // Whole real seconds since the level was opened.
    int FightDuration() const;
    // The row of the level that is shown.
    std::optional<LevelConfigle> LevelRow() const;

    // Shows the screen with the current level, whose files must be there.
    void InitManager();
    // Lays out that song of the current level, and gives it the full time. False when there is none: the player is then
    // told, and back at the home.
    bool ChangeMusic(ELevelSong song);
    void Dispose();

    // For the board. A tile joins the drag while the line has a place for it, be it the right one or not.
    bool OnEnterWordCallBack(Ref<WordItem> tile, int index);
    void OnUnSelectWordCallBack(Ref<WordItem> tile, int index);
    // The drag has ended: whether it spells the line.
    bool OnSelectedSentenceCallBack(const std::vector<Ref<WordItem>>& tiles);
    // The line begins to clear: it is played, and the next is due.
    void OnSelectedSentenceCallBack();

    // Opens the pass's pop-up, once. The last line has paid for it already.
    void SucceedCompleteLevel();
    void SetLevelCompleteState(LevelCompleteState state);

    void SetStartGameState() { SetGameState(LyricsViewDefines::GameState::Playing); }
    // Sets the clock to so many seconds, and plays on.
    void AddGameTimerFunc(int seconds);
    // The clock stands still for the frost's seconds.
    void FrozenEvent();

private:
    void OnDestroy() override;
    void SetGameState(LyricsViewDefines::GameState state);

    bool LoadMusicData(ELevelSong song);
    // Fills GameViewData and GameTimeData, which the board may read as it is laid out.
    void DescribeLevel();
    void LayOutBoard();
    StartGameData ChooseGuide(ELevelSong song) const;
    Task<> ReportFirstLevel(CancellationToken token);

    bool IsEnterWord(int index) const { return index < std::ssize(GameViewData.curSentence.ALyric); }
    bool SelectedWordSucceed(Ref<WordItem> tile, int index) const;
    bool SelectedSentenceResult(const std::vector<Ref<WordItem>>& tiles) const;
    void PublishPick(Ref<WordItem> tile, int index, LyricGameDataResultTips verdict) const;
    void SetNextLevelId(int lineNumber);
    void EndWithLastLine();
    // Rates the level, pays it and saves, all inside the call.
    void PassLevel();
    // Then the rest of the last line may be skipped.
    void DelayCall(int milliseconds);

    void CountdownCall();

    Held<MapStruct> _mapStruct;
    // The map's lines, in the player's script.
    MusicData _song;
    LyricsViewDefines::GameState _gameState = LyricsViewDefines::GameState::Init;
    // From the last line until its pop-up.
    std::optional<PassLevelPopupData> _pass;
    double _startFightTime = 0;
    Subscription _tick, _delayCall;
};

} // namespace Quillmarsh
