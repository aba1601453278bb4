/*
 * Runs the tweens of the match screen: the transition from search to confirmation, the tick on a
 * portrait, and the row of tips. Only the transition is kept as a handle. Ticks and tips are
 * stopped through the object on which their sequence was created, so the stop methods need nothing
 * but that object.
 */
#include "Tovrin/Scripts/Views/MatchView/MatchView.h"
#include "engine/motion/Tweens.h"
#include "foundation/Log.h"

namespace Tovrin {
namespace {
constexpr float MatchFadeSeconds = 0.3;
}

void MatchView::PlayMatchTransitionAnim(std::function<void()> complete) {
    // The search layer fades from 0 to 0.3, just as the banner starts. The players are in by 1.0
    // and stand still until the confirmation replaces the banner from 2.5 to 2.8.
    constexpr float Step = MatchFadeSeconds, BannerAt = 0.3, PlayersAt = 0.7, ConfirmAt = 2.5;
    StopAllAnim();
    MatchSuccess->SetActive(true);
    MatchConfirmCanvasGroup->Owner()->SetActive(true);
    // Its key must not take a tap before it can be seen.
    MatchConfirmCanvasGroup->SetBlocksRaycasts(false);
    MatchElfAnimate->Fade(0, Step);

    auto steps = Sequence::Create(GetTransform())
                     .Insert(0, Tweens::Fade(MatchingCanvasGroup, 0, Step))
                     .Insert(0, Tweens::Scale(MatchingImage, 0.6f, Step))
                     .InsertCallback(BannerAt, [this] { MatchingCanvasGroup->Owner()->SetActive(false); })
                     .Insert(BannerAt, Tweens::Fade(MatchSuccessImage, 1, Step).From(0.f))
                     .Insert(BannerAt, Tweens::Scale(MatchSuccessImage, 0.5f, Step).From(0.2f))
                     .Insert(PlayersAt, Tweens::Fade(PlayerParentCanvasGroup, 1, Step).From(0.f))
                     .InsertCallback(ConfirmAt, [this] { MatchConfirmCanvasGroup->SetBlocksRaycasts(true); })
                     .Insert(ConfirmAt, Tweens::Fade(MatchSuccessImage, 0, Step))
                     .Insert(ConfirmAt, Tweens::Fade(MatchConfirmCanvasGroup, 1, Step).From(0.f))
                     .Insert(ConfirmAt, Tweens::Scale(Countdown, 1, Step).From(0.6f));
    // The position read here is taken as the resting place, to which each part slides from zero.
    // StopAllAnim has to finish an earlier run first, or a place halfway along the slide would be
    // read.
    for (auto part : {OwnPortrait->GetTransform(), EnemyPortrait->GetTransform(), VSImage->GetTransform()})
        steps.Insert(PlayersAt, Tweens::Slide(part, part->AnchoredPosition(), Step).From(Vec2{}));
    _transition = steps.OnComplete(std::move(complete));
}

void MatchView::PlayConfirmAnim(Ref<Image> mask, Ref<Image> confirmIcon) {
    // An active mask is the mark of a ticked portrait. StopConfirmAnim leaves it active, so a tick
    // that was stopped does not play again until the mask is hidden.
    if (mask->Owner()->ActiveSelf()) return;
    mask->Owner()->SetActive(true);
    confirmIcon->Owner()->SetActive(true);
    Sequence::Create(mask)
        .Append(Tweens::Fade(mask, 0.3f, MatchFadeSeconds).From(0.f))
        .Join(Tweens::Fade(confirmIcon, 1, MatchFadeSeconds).From(0.f))
        .Join(Tweens::Scale(confirmIcon, 1, MatchFadeSeconds).From(0.f).SetEase(Ease::OutBack));
}

void MatchView::StopConfirmAnim(Ref<Image> mask) { Tweens::Kill(mask); }

void MatchView::PlayTipsTextAnim(const std::vector<std::string>& tips, std::function<void()> onComplete) {
    constexpr float ReadingSeconds = 5;
    // With no tips, `onComplete` does not run and tips already playing go on.
    if (tips.empty()) return Log::Error(this, "PlayTipsTextAnim 提示文本为空！");
    StopTipsTextAnim();
    auto steps = Sequence::Create(MatchTip);
    for (auto& tip : tips) {
        // SetText acts while the sequence is still being built, so after a first tip with text the
        // others take the branch below. From an empty label, two tips need 0.3 + 5 + 0.3 + 0.3 =
        // 5.9 seconds.
        if (MatchTip->GetText().empty()) {
            MatchTip->SetText(tip);
            MatchTip->SetAlpha(0);
        } else {
            // The tip is captured by copy, because the caller's vector may be gone when the
            // callback runs.
            steps.AppendInterval(ReadingSeconds)
                .Append(Tweens::Fade(MatchTip, 0, MatchFadeSeconds))
                .AppendCallback([this, tip] { MatchTip->SetText(tip); });
        }
        steps.Append(Tweens::Fade(MatchTip, 1, MatchFadeSeconds).SetEase(Ease::InQuad));
    }
    steps.OnComplete(std::move(onComplete));
}

void MatchView::StopTipsTextAnim() { Tweens::Kill(MatchTip); }

void MatchView::StopAllAnim() {
    StopTipsTextAnim();
    StopConfirmAnim(OwnPortraitMask);
    StopConfirmAnim(EnemyPortraitMask);
    // Timed callbacks run too, so the search layer is hidden and the confirmation takes taps, as
    // after a full run.
    _transition.Complete(TimedCallbacks::Run);
}

} // namespace Tovrin
