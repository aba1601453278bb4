/*
 * Runs two copies of a text through their parent when the text is wider than that. Starts go
 * through Refresh, whose renewed token makes an earlier Restart give up its wait. Restart places
 * the copies and calls MovePair, which keeps itself going by swapping their roles after a round.
 */
#include "GameLauncher/Common/View/LanternText.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Wait.h"
#include "foundation/Common/TransformExtension.h"
#include "foundation/Log.h"

namespace GameLauncher {

namespace {

constexpr float Gap = 20;
constexpr Vec2 OutOfSight{1000, 0};

} // namespace

void LanternText::TryPlayLantern(const std::string& text) {
    if (!_leftText || !_rightText) return Log::Error(this, "跑马灯文本为null！！！");
    _leftText->SetText(text);
    _rightText->SetText(text);
    Refresh();
}

void LanternText::TryPlayLantern(const std::string& text, Ref<Text> left, Ref<Text> right) {
    _leftText = left;
    _rightText = right;
    if (left && right) right->SetColor(left->GetColor());
    TryPlayLantern(text);
}

void LanternText::Refresh() {
    // A text set while hidden is not lost: OnEnable calls Refresh again.
    if (ActiveAndEnabled()) Forget(Restart(_restart.Renew()));
}

void LanternText::Awake() {
    if (_rightText) _rightText->GetTransform()->SetAnchoredPosition(OutOfSight);
}

void LanternText::OnDisable() {
    _restart.Cancel();
    _leftTween.Complete();
    _rightTween.Complete();
}

Task<> LanternText::Restart(CancellationToken token) {
    // The frame has its width once layout has run.
    co_await Wait::EndOfFrame(token);
    // Killed, not completed: completing would run the callback that starts another round.
    _leftTween.Kill();
    _rightTween.Kill();
    if (!_leftText || !_rightText) co_return;

    float textWidth = _leftText->PreferredWidth(), frameWidth = _leftText->GetTransform()->Parent()->Size().x;
    // A text of 300 in a frame of 100 gives 320; one of 80 gives 120, which leaves the second copy
    // beyond the right edge.
    float length = std::max(textWidth, frameWidth) + Gap;
    SetAnchoredPosX(_leftText->GetTransform(), 0);
    SetAnchoredPosX(_rightText->GetTransform(), length);
    if (textWidth > frameWidth && _scrollSpeed > 0) MovePair(length, _leftText, _rightText);
}

void LanternText::MovePair(float length, Ref<Text> leading, Ref<Text> following) {
    double duration = length / _scrollSpeed;
    _leftTween = Tweens::SlideX(leading, -length, duration).SetEase(Ease::Linear).SetId(this);
    _rightTween = Tweens::SlideX(following, 0, duration).SetEase(Ease::Linear).SetId(this).OnComplete([=, this] {
        // OnDisable completes the tweens, which leads here too; a disabled marquee must not start
        // a new round.
        if (!leading || !ActiveAndEnabled()) return;
        // The follower now stands at 0, so the copy that ran out on the left queues up behind it.
        SetAnchoredPosX(leading->GetTransform(), length);
        MovePair(length, following, leading);
    });
}

} // namespace GameLauncher
