/*
 * Shows a message on a background fitted to it, fades it in and, if asked, fades it out after a
 * pause. Show measures the text, makes the view visible and then starts a sequence whose
 * completion leads to ShowFinish, which removes or hides the toast. The sequence is bound to the
 * mediator, so StopFade can end it.
 */
#include "GameLauncher/Views/ToastView/ToastMediator.h"
#include "engine/motion/Tweens.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace GameLauncher {
namespace {

constexpr double FadeDuration = 0.5, StayDuration = 2;

} // namespace

void ToastMediator::Show(const std::string& tip, bool isAutoHide) {
    if (tip.empty()) {
        Log::Warning(this, "tip is null or empty!");
        // An empty tip also ends a toast that is still showing.
        return ShowFinish();
    }
    View()->Tip->SetText(tip);
    FitToText();
    // Must precede the fade, because OnEnable stops whatever fade is running.
    SetVisible(true);
    PlayFadeInAndOutAnimate(isAutoHide);
}

void ToastMediator::FitToText() {
    auto view = View();
    float width = std::min(view->Tip->PreferredWidth() + view->XPadding, view->MaxBgWidth);
    // The width first, for the height depends on where the text wraps.
    view->Bg->SetSize({width, view->BgHeight});
    float height = view->Tip->PreferredHeight() + view->YPadding;
    // With the default sizes, a text 20 high gives 58, raised to 80; one 400 high gives 438, cut
    // to 320. BgHeight must not exceed MaxBgHeight, or std::clamp is undefined.
    view->Bg->SetSize({width, std::clamp(height, view->BgHeight, view->MaxBgHeight)});
}

void ToastMediator::PlayFadeInAndOutAnimate(bool isAutoHide) {
    StopFade();
    auto group = View()->BgCanvasGroup;
    group->SetAlpha(0);
    // A fight may stand still meanwhile.
    auto fade = Sequence::Create(this).SetClock(Clock::Real);
    fade.Append(Tweens::Fade(group, 1, FadeDuration).SetEase(Ease::Linear));
    if (!isAutoHide) return;
    fade.AppendInterval(StayDuration)
        .Append(Tweens::Fade(group, 0, FadeDuration).SetEase(Ease::Linear))
        .OnComplete([this] { ShowFinish(); });
}

void ToastMediator::StopFade() { Tweens::Kill(this); }

void ToastMediator::ShowFinish() {
    if (View()->IsRemove)
        ViewHelper::Remove(Self());
    else
        SetVisible(false);
}

} // namespace GameLauncher
