/*
 * Moves a speech bubble between a hidden pose and its resting pose, by a sideways slide or by a
 * vertical move with a change of scale and alpha. Show and Hide first kill the tweens bound to the
 * component, jump to a known starting pose and return the task of a new sequence, so a movement
 * does not start from a half-finished one. The resting place is recorded once, in Prepare, and the
 * hidden places are computed from it.
 */
#include "GameLauncher/Views/ShortcutView/BubbleAnimations.h"
#include "engine/motion/Tweens.h"

namespace GameLauncher {
namespace {

constexpr double ShowMoveDuration = 0.22, ShowFadeDuration = 0.16;
constexpr double HideMoveDuration = 0.14, HideFadeDuration = 0.12;
constexpr float OffscreenMargin = 80;

} // namespace

void ShortcutBaseAnimate::Prepare() {
    // Only the first call records the place. A second recording could take a position in
    // mid-movement for home.
    if (std::exchange(_isPrepared, true)) return;
    if (!_rectTransform) _rectTransform = GetTransform();
    if (!_canvasGroup) _canvasGroup = GetOrAdd<CanvasGroup>();
    // Comes last, since the overrides read _rectTransform.
    RememberPlace();
}

void ShortcutBaseAnimate::StopMoving() {
    // It may be asked to move before it has ever been active.
    Prepare();
    Tweens::Kill(this);
}

Task<> ShortcutMoveAnimate::Show(CancellationToken token) {
    Settle();
    _rectTransform->SetAnchoredPosition(HiddenPosition());
    _canvasGroup->SetAlpha(0);
    // The fade ends 0.06 s before the slide, so the bubble is opaque for the last stretch.
    return Sequence::Create(this)
        .Append(Tweens::Slide(_rectTransform, _originPos, ShowMoveDuration))
        .Join(Tweens::Fade(_canvasGroup, 1, ShowFadeDuration))
        .Wait(token, OnCancel::FinishAndCancel);
}

Task<> ShortcutMoveAnimate::Hide(CancellationToken token) {
    Settle();
    return Sequence::Create(this)
        .Append(Tweens::Slide(_rectTransform, HiddenPosition(), HideMoveDuration).SetEase(Ease::InQuad))
        .Join(Tweens::Fade(_canvasGroup, 0, HideFadeDuration).SetEase(Ease::InQuad))
        .Wait(token, OnCancel::FinishAndCancel);
}

void ShortcutMoveAnimate::Settle() {
    StopMoving();
    _rectTransform->SetAnchoredPosition(_originPos);
    _canvasGroup->SetAlpha(1);
}

Vec2 ShortcutMoveAnimate::HiddenPosition() const {
    float distance = _rectTransform->Size().x + OffscreenMargin;
    // With _isToRight it waits on the left and enters moving right. A bubble 120 wide waits 120 +
    // 80 = 200 units from home.
    return _originPos + Vec2{_isToRight ? -distance : distance, 0};
}

Task<> NewBubbleAnim::Show(CancellationToken token) {
    StopMoving();
    JumpTo(HiddenPose());
    return MoveTo(ShownPose(), showDuration, showEase, token);
}

Task<> NewBubbleAnim::Hide(CancellationToken token) {
    Settle();
    return MoveTo(HiddenPose(), hideDuration, hideEase, token);
}

void NewBubbleAnim::Settle() {
    StopMoving();
    JumpTo(ShownPose());
}

NewBubbleAnim::Pose NewBubbleAnim::HiddenPose() const {
    // ToTop starts moveDistance below home and rises; ToBottom starts as far above and drops.
    Vec3 offset{0, animType == BubbleAnimType::ToTop ? -moveDistance : moveDistance, 0};
    return {_originalPosition + offset, hideScale, hideAlpha};
}

void NewBubbleAnim::JumpTo(const Pose& pose) {
    _rectTransform->SetLocalPosition(pose.position);
    _rectTransform->SetLocalScale(pose.scale);
    _canvasGroup->SetAlpha(pose.alpha);
}

Task<> NewBubbleAnim::MoveTo(const Pose& pose, float seconds, Ease ease, CancellationToken token) {
    return Sequence::Create(this)
        .Append(Tweens::LocalMove(_rectTransform, pose.position, seconds).SetEase(ease))
        .Join(Tweens::Scale(_rectTransform, pose.scale, seconds).SetEase(ease))
        .Join(Tweens::Fade(_canvasGroup, pose.alpha, seconds).SetEase(ease))
        .Wait(token, OnCancel::FinishAndCancel);
}

} // namespace GameLauncher
