/*
 * Builds the tweens of the banners and clears them away. Each tween method switches its objects on
 * and sets their starting state while the sequence is being built, so the banner is up before the
 * method returns. The hiding is left to the completion handler, which also serves a banner that is
 * finished early. RoundTween turns on just the words it is given, so HideAll should have run
 * before it, or older words would show as well.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/BroadcastView.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/BannerEffects.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/JoinPractice.h"
#include "engine/motion/TweenAnimation.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

void BroadcastView::HideAll() {
    Mask->Owner()->SetActive(false);
    for (auto& parent : {RoundParent, ChallengeResultParent, EnvironmentParent}) parent->SetActive(false);
    // Effects stay under their parents for reuse, so the children are switched off too; one left
    // active would appear with the next banner.
    for (auto& parent : {RoundText->Owner(), ChallengeResultParent, EnvironmentParent})
        BannerEffects::HideChildren(parent);
    ChallengeResultSingResultParent->Hide();
    SingResultParent->Hide();
}

// The words slide in from -416 to -36 by 0.35 s, drift to 36 until 1.65 s and leave for 756 by 2
// s. The background fades only from 1.65 s, but ShowEffect runs during the building, so it is
// visible from the start.
Tween BroadcastView::RoundTween(Ref<SceneObject> words) {
    words->SetActive(true);
    return Sequence::Create(this)
        .Insert(0, Tweens::Slide(RoundText, {-36, 0}, 0.35).From(Vec2{-416, 0}).SetEase(Ease::Linear))
        .Insert(0, Tweens::Fade(RoundText, 1, 0.35).From(0))
        .Insert(0.35, Tweens::SlideX(RoundText, 36, 1.3).SetEase(Ease::Linear))
        .Insert(1.65, Tweens::SlideX(RoundText, 756, 0.35).SetEase(Ease::InCubic))
        .Insert(1.65, Tweens::Fade(RoundText, 0, 0.35).SetEase(Ease::InQuad))
        .Insert(1.65, Tweens::Fade(ShowEffect(RoundBg), 0, 0.35).SetEase(Ease::InQuad))
        .OnComplete([this] { HideAll(); });
}

Tween BroadcastView::StageEnvTween(Ref<SceneObject> effect) {
    // The effect stands for 2.8 s and fades for 0.2 s, 3 s in all.
    return Sequence::Create(this).Insert(2.8, Tweens::Fade(ShowEffect(effect), 0, 0.2)).OnComplete([this] {
        HideAll();
    });
}

Tween BroadcastView::ChallengeTween(Ref<SceneObject> effect, bool withSingResult) {
    constexpr double leaving = SingResultStrip::FadeOutTime;
    // With the strip, the mask and the effect take its fade-out duration, so that they all leave
    // together.
    double fade = withSingResult ? SingResultStrip::FadeOutDuration : 0.2;
    // Made clear before it is switched on, so that it doesn't flash at an earlier alpha.
    Mask->SetAlpha(0);
    Mask->Owner()->SetActive(true);
    auto sequence = Sequence::Create(this)
                        .Insert(0, Tweens::Fade(Mask, 0.7f, 0.15))
                        .Insert(leaving, Tweens::Fade(Mask, 0, fade).SetEase(Ease::InQuad))
                        .Insert(leaving, Tweens::Fade(ShowEffect(effect), 0, fade).SetEase(Ease::InQuad));
    if (withSingResult) sequence.Insert(0, ChallengeResultSingResultParent->SingResultTween());
    return sequence.OnComplete([this] {
        // The effect itself stays active under its hidden parent until the next HideAll.
        ChallengeResultParent->SetActive(false);
        Mask->Owner()->SetActive(false);
    });
}

Ref<CanvasGroup> BroadcastView::ShowEffect(Ref<SceneObject> effect) {
    effect->Parent()->SetActive(true);
    effect->SetActive(true);
    // A reused effect has already played its animations, so they are started again.
    for (auto& animation : effect->GetAllInChildren<TweenAnimation>()) animation->Restart();
    auto group = effect->GetOrAdd<CanvasGroup>();
    // The fade at the end of the last showing left the alpha at 0.
    group->SetAlpha(1);
    return group;
}

} // namespace Zorvik
