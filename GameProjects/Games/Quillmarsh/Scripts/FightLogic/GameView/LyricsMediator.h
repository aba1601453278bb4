#pragma once
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "GameLauncher/Common/View/ScreenMediator.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsView.h"

namespace Quillmarsh {

// The level's screen. It has no rules: it hands what comes over the bus to its panels. The level's pop-ups are its sub
// views.
class LyricsMediator : public ScreenOf<LyricsView> {
public:
    // Shows the screen, or hides it and removes its pop-ups.
    void SetDisable(Showing state);
    void LoadLevelLayer(const std::vector<Lyric>& tiles, WordGridStagePanel::Rules rules);

    // The tile that carries the word; absent once it is cleared.
    Ref<WordItem> GetWordItem(const Lyric& word) const;
    std::vector<Ref<WordItem>> GetWordItemByLyrics(const std::vector<Lyric>& words) const;
    // The slots of the line that is due.
    std::vector<Ref<ProblemLyricItem>> GetProblemLyricItemList() const;

    Ref<PropsDrawPanel> GetPropsDrawPanel() const { return View()->PropsDrawPanel; }
    Ref<Transform> GetGramophonePlacePosition() const { return GetPropsDrawPanel()->GramophoneTargetPos; }

private:
    void OnLoaded() override;
    void OnEnable() override;
    void OnDisable() override;

    void InitView();
    template <class Record> void Listen(std::function<void(const Record&)> handler);
    void OnMusicDataCallBack(const GameViewDataEvent& level);
    void OnUpdateSentenceCallBack(const GameSentenceEvent& next);
    void OnPassLevelCallBack(const PassLevelPopupData& pass);
    Task<> OnStartGameCallBack(StartGameData start, CancellationToken token);
    void StartGameGuide(const StartGameData& start, CancellationToken token);

    // While it is shown.
    Subscriptions _listening;
};

} // namespace Quillmarsh
