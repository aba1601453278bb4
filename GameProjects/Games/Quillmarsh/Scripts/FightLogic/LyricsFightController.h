#pragma once
#include "Quillmarsh/Scripts/Data/GameEvents.h"
#include "Quillmarsh/Scripts/FightLogic/Defines/MusicData.h"
#include "foundation/Common/MonoSingletonInScene.h"
#include "framework/view/BaseMediator.h"

namespace Quillmarsh {

class LyricsMediator;
class WordItem;

struct PropUse {
    // For its tutorial: without the checks.
    bool isOrientUse = false;
    // Called when it has finished.
    std::function<void(ItemTypeEnum)> extraEndCall;
};

// The way into a level and out of it, and all that its screen and pop-ups ask for: pauses, props, music. The rules are
// LyricsFightManager's.
class LyricsFightController : public MonoSingletonInScene<LyricsFightController> {
public:
    // Empty before PreloadLyricsViewPrefab, and once the game closes.
    static Held<LyricsMediator> LevelScreen();
    // Cancelled when the level is left. The guide's levels share one.
    CancellationToken LevelToken() const { return _run.Token(); }

    // Loads the level's screen, which then waits hidden.
    void PreloadLyricsViewPrefab(Held<BaseMediator> parent);
    // Starts the selected style's current level, inside the call if its files are there. When they cannot be had, it
    // tells the player and the home stays.
    void InitController();
    // The level's entrance is over, or it could not be opened.
    bool HasLevelBegun() const;
    // Back to the home. The level's state stays, unless there is a new one.
    void DisposeController(std::optional<LevelCompleteState> state = {});
    void OpenHomeView(bool isShow);
    // For the screen, when its entrance is over.
    void ExecuteStartPlayingGame();
    // After LevelData::EnterNextLevel: a guide level follows on the same screen, any other leads to the home.
    void ExecuteEnterNextLevelForChangeMusic();
    // Passes the level without hearing its last line out.
    void ExecuteSkipPassMusicCommand();
    void ExecuteGameGuideCommand(bool isGuide);
    // After the time ran out: plays on with so many seconds.
    void ExecuteAddGameTimeCommand(int addTimes);

    // Whether the player can play, once the level has begun. The clock and a freeze go by this alone.
    bool CanPlay() const;
    void OpenGamePausePopupView(bool isShow);
    void OpenGameExitPopupView(bool isShow);
    void OpenPurchasePropView(bool isShow, ItemTypeEnum propType = ItemTypeEnum::None);
    void OpenPassLevelPopupView(const PassLevelPopupData& data);
    void OpenTimeOverPopupView();

    // Uses a prop, whose key is at `start` in the world.
    void ExecuteUsePropsCommand(Vec2 start, const ItemDataConfig& config, const PropUse& use = {});
    // A refusal tells the player why, or offers the prop for sale. `ignoreTest` leaves out lock, ban and stock.
    bool IsCanUseProp(const ItemDataConfig& config, bool ignoreTest);
    // For the time-over pop-up: uses AddTime or SkipLevel, which is bought first if none is owned, and removes it.
    void ExecuteUseItemCommand(ItemTypeEnum itemType, Held<BaseMediator> popup);
    void UseTargetItem(ItemTypeEnum itemType, Held<BaseMediator> popup, int acornsSpent);

    // Of the tiles that lie on top at the line's cells, in the world; empty when one is missing.
    std::vector<Vec3> GetSentenceWordPosition(const SentenceData& line) const;
    Ref<WordItem> GetFirstWordOfSentence(const SentenceData& line) const;

    // Milliseconds of the level's song. A piece that is replaced or stopped does not call back.
    void PlayMusicClip(int start, int end, std::function<void(bool)> complete = {});
    void PlayAllMusicClip();
    void StopGameMusic();
    void StopAllAudio();

private:
    void Start() override;
    void Update() override { PauseWhileAway(); }
    void OnDestroy() override { _run.Cancel(); }

    Task<> DownloadGameMap(CancellationToken token);
    void OpenLyricsGameView();
    void PauseWhileAway();
    bool CanPause() const;

    // False when the player was told that it is locked or banned here, or would do nothing.
    bool IsPropOfUse(const ItemDataConfig& config) const;
    void OnFinishAction(ItemTypeEnum type, const PropUse& use);
    void OnStopAction();
    Task<> BuyAndUse(ItemTypeEnum itemType, int price, Held<BaseMediator> popup, CancellationToken token);

    CancellationSource _run;
    // The last one, while IsToolPlaying.
    ItemTypeEnum _propInUse = ItemTypeEnum::None;
};

} // namespace Quillmarsh
