/*
 * Fills the level's top bar and keeps its labels up to date. SetData passes the time on to the
 * clock, and ShowTitle measures the title to choose between a still text and a rolling pair. Fades
 * of the bar are tied to the panel and the roll to its own layout, so stopping one leaves the
 * other running.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/TopPanel/TopPanel.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "engine/core/Format.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Wait.h"

namespace Quillmarsh {

void TopPanel::Init() {
    // Completes a running fade, where a mere kill would leave the bar half transparent.
    Tweens::Complete(this);
    CountDownUI->Init();
}

void TopPanel::SetData(const GameViewDataEvent& level) {
    ShowTitle("《" + level.MusicName + "》");
    CountDownUI->UpdateShowTimeView(level.CountdownTimeData);
    // Stored before the line label is written, which reads it.
    _sentenceCount = level.SentenceCount;
    UpdateCurrentLevelCountView(level.curLevel);
    UpdateTotalLevelCountView(level.CurSentenceIndex);
}

void TopPanel::ShowTitle(const std::string& title) {
    constexpr float MostWidth = 400, PlatePadding = 20, RollSpeed = 50;
    // From the middle to the clock. A plate that would reach further gives way to the left.
    constexpr float Room = 158;
    for (auto& text : {MusicNameText, MusicFirstNameText, MusicSecondNameText}) text->SetText(title);
    float width = MusicNameText->PreferredWidth();
    bool rolls = width > MostWidth;
    float plate = std::min(width, MostWidth) + PlatePadding;
    MusicNameTextFitter->SetSize({plate, MusicNameTextFitter->Size().y});
    // A title 200 wide has a plate of 220, and 158 - 110 = 48 is capped to 0, so it stays centred.
    // At 300 the plate is 320 and moves to -2; the widest, 420, moves to -52.
    for (auto& row : {MusicNameTextFitter, Progress})
        row->SetAnchoredPosition({std::min(Room - plate / 2, 0.f), row->AnchoredPosition().y});
    MusicNameText->Owner()->SetActive(!rolls);
    RollMaskContent->SetAlpha(rolls);
    Tweens::Kill(RollHorizontalLayout);
    if (!rolls) return;
    MusicSecondNameText->GetTransform()->SetAnchoredPosition({width, 0});
    // After one title's width the second copy stands where the first began, so the loop restarts
    // without a visible jump. A title 500 wide takes 10 seconds a round.
    Tweens::SlideX(RollHorizontalLayout, -width, width / RollSpeed)
        .From(0.f)
        .SetEase(Ease::Linear)
        .SetDelay(3)
        .SetLoops(Tween::Forever);
}

void TopPanel::UpdateCurrentLevelCountView(int levelId) {
    LevelText->SetText(Game::Text(LanguageKey::LevelNumber, levelId));
}

void TopPanel::UpdateTotalLevelCountView(int lineNumber) {
    SubLevelText->SetText(Format("{}/{}", lineNumber, _sentenceCount));
}

Task<> TopPanel::HideUntil(CancellationToken token) {
    // The panel may be destroyed during the wait, so it is checked before the fade back in.
    Ref<TopPanel> self = this;
    FadeTo(0);
    co_await Wait::UntilCancelled(token);
    if (self) FadeTo(1);
}

void TopPanel::FadeTo(float alpha) {
    // With no set starting value, a fade that interrupts another goes on from the alpha it finds.
    Tweens::Kill(this);
    Tweens::Fade(GetOrAdd<CanvasGroup>(), alpha, 0.2).SetId(this);
}

} // namespace Quillmarsh
