#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/GameView/Panels/TopPanel/TopPanel.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "engine/core/Format.h"
#include "engine/motion/Tweens.h"

namespace Quillmarsh {

void TopPanel::SetData(const GameViewDataEvent& level) {
    ShowTitle("《" + level.MusicName + "》");
    CountDownUI->UpdateShowTimeView(level.CountdownTimeData);
    _sentenceCount = level.SentenceCount;
    UpdateCurrentLevelCountView(level.curLevel);
    UpdateTotalLevelCountView(level.CurSentenceIndex);
}

void TopPanel::ShowTitle(const std::string& title) {
    constexpr float MostWidth = 400, PlatePadding = 20, RollSpeed = 50;
    for (auto& text : {MusicNameText, MusicFirstNameText, MusicSecondNameText}) text->SetText(title);
    float width = MusicNameText->PreferredWidth();
    bool rolls = width > MostWidth;
    MusicNameTextFitter->SetSize({std::min(width, MostWidth) + PlatePadding, MusicNameTextFitter->Size().y});
    MusicNameText->Owner()->SetActive(!rolls);
    RollMaskContent->SetAlpha(rolls);
    Tweens::Kill(RollHorizontalLayout);
    if (!rolls) return;
    MusicSecondNameText->GetTransform()->SetAnchoredPosition({width, 0});
    Tweens::SlideX(RollHorizontalLayout, -width, width / RollSpeed)
        .From(0.f)
        .SetEase(Ease::Linear)
        .SetDelay(3)
        .SetLoops(Tween::Forever);
}

void TopPanel::UpdateCurrentLevelCountView(int levelId) {
    constexpr int LevelNumberText = 2;
    LevelText->SetText(LanguageHelper::Get(LevelNumberText, levelId));
}

void TopPanel::UpdateTotalLevelCountView(int lineNumber) {
    SubLevelText->SetText(Format("{}/{}", lineNumber, _sentenceCount));
}

} // namespace Quillmarsh
