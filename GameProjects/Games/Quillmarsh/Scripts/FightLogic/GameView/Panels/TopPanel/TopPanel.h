#pragma once
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/TopPanel/CountDownUI.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"

namespace Quillmarsh {

// The level's top bar: the pause key, the song's title, level and line, and the clock.
class TopPanel : public Component {
public:
    Ref<LyricsPointerHandler> PauseButton;
    // The plate that fits the title.
    Ref<Transform> MusicNameTextFitter;
    Ref<Text> MusicNameText;
    // A title that is too wide runs through the plate, with a second copy behind the first.
    Ref<CanvasGroup> RollMaskContent;
    Ref<Transform> RollHorizontalLayout;
    Ref<Text> MusicFirstNameText, MusicSecondNameText;
    Ref<Quillmarsh::CountDownUI> CountDownUI;
    // The row of the two.
    Ref<Transform> Progress;
    Ref<Text> LevelText, SubLevelText;
    FIELDS(PauseButton, MusicNameTextFitter, MusicNameText, RollMaskContent, RollHorizontalLayout, MusicFirstNameText,
           MusicSecondNameText, CountDownUI, Progress, LevelText, SubLevelText)

    void Init();
    void SetData(const GameViewDataEvent& level);
    void UpdateCurrentLevelCountView(int levelId);
    void UpdateTotalLevelCountView(int lineNumber);
    // Fades out, and in again when the token is cancelled.
    Task<> HideUntil(CancellationToken token);

private:
    void ShowTitle(const std::string& title);
    void FadeTo(float alpha);

    int _sentenceCount = 0;
};

} // namespace Quillmarsh
