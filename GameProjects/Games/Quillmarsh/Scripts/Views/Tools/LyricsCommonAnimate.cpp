/*
 * Builds one timeline of tweens per call and returns a task that waits for it. StartTimeline
 * clears the way by key, and Play switches touches off for the moving parts until the timeline is
 * killed. The key is the mask or, without one, the canvas group of the first panel. Showing and
 * hiding the same things must therefore pass the same mask and first panel, or one would not
 * finish the other.
 */
#include "Quillmarsh/Scripts/Views/Tools/LyricsCommonAnimate.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "foundation/Log.h"

namespace Quillmarsh {

namespace LyricsCommonAnimate {

namespace {

constexpr auto Tag = "LyricsCommonAnimate";
constexpr double FadeSeconds = 0.2, GrowSeconds = 0.21, SettleSeconds = 0.09;
constexpr float StartScale = 0.8f, ScaleOvershoot = 1.03f;

Sequence StartTimeline(const TweenKey& key) {
    // Must come before Create, or the new timeline would be found under the same key.
    Tweens::Complete(key);
    return Sequence::Create(key);
}

Sequence StartTimeline(Ref<Image> mask, const std::vector<Ref<Transform>>& panels) {
    // Needs a panel if there is no mask; ShowPanel and HidePanel check this first.
    return StartTimeline(mask ? TweenKey(mask) : TweenKey(panels.front()->GetOrAdd<CanvasGroup>()));
}

void SetTouchable(const std::vector<Ref<Transform>>& parts, bool touchable) {
    // A part may have been destroyed by the time the timeline is killed.
    for (auto& part : parts)
        if (part) part->GetOrAdd<CanvasGroup>()->SetBlocksRaycasts(touchable);
}

Task<> Play(Sequence timeline, std::vector<Ref<Transform>> parts, CancellationToken token) {
    SetTouchable(parts, false);
    timeline.OnKill([parts] { SetTouchable(parts, true); });
    return timeline.Wait(token, OnCancel::FinishAndCancel);
}

Task<> FadeBar(Ref<Transform> bar, float from, float to, double delay, CancellationToken token) {
    auto group = bar->GetOrAdd<CanvasGroup>();
    auto timeline = StartTimeline(group);
    return Play(timeline.Insert(delay, Tweens::Fade(group, to, FadeSeconds).From(from)), {bar}, token);
}

Task<> Refuse(const char* reason) {
    // The completed task lets a caller that awaits it carry on.
    Log::Error(Tag, reason);
    return CompletedTask();
}

} // namespace

Task<> ShowEnergyAndAcorn(Ref<Transform> bar, CancellationToken token) {
    return bar ? FadeBar(bar, 0, 1, 0, token) : Refuse("ShowEnergyAndAcorn rectTransform is null!");
}

Task<> HideEnergyAndAcorn(Ref<Transform> bar, CancellationToken token) {
    return bar ? FadeBar(bar, 1, 0, FadeSeconds, token) : Refuse("HideEnergyAndAcorn rectTransform is null!");
}

Task<> ShowPanel(Ref<Image> mask, std::vector<Ref<Transform>> panels, CancellationToken token) {
    if (!mask && panels.empty()) return Refuse("ShowPanel mask and panel is null!");
    auto timeline = StartTimeline(mask, panels);
    if (mask) timeline.Append(Tweens::Fade(mask, mask->Alpha(), FadeSeconds).From(0.f));
    // With a mask, a panel grows from 0.8 to 1.03 between 0.2 and 0.41 seconds and settles at 1 by
    // 0.5; without one, all of it comes 0.2 earlier.
    double start = mask ? FadeSeconds : 0;
    for (auto& panel : panels) {
        timeline
            .Insert(start, Tweens::Scale(panel, ScaleOvershoot, GrowSeconds).From(StartScale).SetEase(Ease::OutBack))
            .Join(Tweens::Fade(panel->GetOrAdd<CanvasGroup>(), 1, GrowSeconds + SettleSeconds).From(0.f))
            .Insert(start + GrowSeconds, Tweens::Scale(panel, 1, SettleSeconds));
    }
    return Play(timeline, panels, token);
}

Task<> HidePanel(Ref<Image> mask, std::vector<Ref<Transform>> panels, CancellationToken token) {
    if (!mask && panels.empty()) return Refuse("HidePanel mask and panel is null!");
    auto timeline = StartTimeline(mask, panels);
    for (auto& panel : panels) {
        timeline.Insert(0, Tweens::Scale(panel, StartScale, FadeSeconds).From(1.f).SetEase(Ease::InQuad))
            .Join(Tweens::Fade(panel->GetOrAdd<CanvasGroup>(), 0, FadeSeconds).From(1.f));
    }
    // Appended behind the panels: they leave in the first 0.2 seconds, the mask in the next 0.2.
    if (mask) timeline.Append(Tweens::Fade(mask, 0, FadeSeconds));
    return Play(timeline, panels, token);
}

} // namespace LyricsCommonAnimate

} // namespace Quillmarsh
