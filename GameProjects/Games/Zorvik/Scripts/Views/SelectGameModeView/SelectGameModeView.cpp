/*
 * Plays the entrance and exit of the mode selection screen and moves the boss display between its
 * level, room and search layouts. InitAnimations must run before the others, because it hands the
 * name plate and an anchor to both boss animations. The level and room layouts return
 * TeamPageMatchAnim to idle before RoomPageTransitionAnim starts, so the two do not compete for
 * the same name plate.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeView.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/LevelBossPanel/LevelBossPanel.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/ModeInfoPanel/ModeInfoPanel.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

void SelectGameModeView::InitAnimations() {
    // Needs at least one boss page, since the first page's anchor sets up both animations.
    auto anchor = LevelBossPanel->BossActors().at(0)->AnchorPoint;
    RoomPageTransitionAnim->Init(LevelBossPanel->BossNamePlate, anchor);
    TeamPageMatchAnim->Init(LevelBossPanel->BossNamePlate, anchor);
    UiTransitionAnim->Init();
}

void SelectGameModeView::PlayEnterAnimation(bool playAnimation) {
    constexpr double Seconds = 0.38;
    auto bosses = LevelBossPanel->BossActorContent;
    auto boss = LevelBossPanel->CurrentBossActor();
    // Finishes a scale that is still running, so the new one starts from a settled state.
    Tweens::Complete(bosses);
    UiTransitionAnim->PlayAnimation(playAnimation);
    // Alpha is 0 when the fade below will raise it, and 1 when the boss must appear at once.
    boss->SetBossAlpha(!playAnimation);
    if (!playAnimation) return;
    // Over the same 0.38 seconds the content shrinks from 1.06 to 1 while the boss fades in.
    Sequence::Create(bosses)
        .Append(Tweens::Scale(bosses, 1, Seconds).From(Vec3{1.06f, 1.06f, 1}).SetEase(Ease::OutCubic))
        .Join(Tweens::Value(boss, 0.f, 1, Seconds, [boss](float alpha) { boss->SetBossAlpha(alpha); }));
}

void SelectGameModeView::PlayExitAnimation() {
    Tweens::Complete(LevelBossPanel->BossActorContent);
    UiTransitionAnim->PlayBackwards();
}

void SelectGameModeView::ShowLevels(bool playAnimation) {
    std::vector<Ref<Transform>> anchors;
    // The way back takes the anchors of every boss page, not just the current one.
    for (auto& page : LevelBossPanel->BossActors()) anchors.push_back(page->AnchorPoint);
    TeamPageMatchAnim->ResetToIdleState();
    RoomPageTransitionAnim->PlayReverse(anchors, SelectLevelPose, playAnimation);
}

void SelectGameModeView::ShowRoom(bool playAnimation) {
    TeamPageMatchAnim->ResetToIdleState();
    ModeInfoPanel->DifficultyNode->PlayShow(Zorvik::RoomPageTransitionAnim::FadeFastDuration);
    RoomPageTransitionAnim->PlayForward(BossAnchor(), TeamUpPose, playAnimation);
}

void SelectGameModeView::ShowSearch(bool isSearching, bool playAnimation) {
    // Both directions move the current boss; only the target pose differs.
    if (isSearching)
        TeamPageMatchAnim->PlayToMatching(BossAnchor(), MatchPose, playAnimation);
    else
        TeamPageMatchAnim->PlayBackToIdle(BossAnchor(), TeamUpPose, playAnimation);
}

Ref<Transform> SelectGameModeView::BossAnchor() const { return LevelBossPanel->CurrentBossActor()->AnchorPoint; }

} // namespace Zorvik
