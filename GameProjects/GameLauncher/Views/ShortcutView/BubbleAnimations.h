#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Enum.h"
#include "engine/motion/Ease.h"
#include "engine/scene/Transform.h"
#include "engine/tasks/Task.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace GameLauncher {

// How a speech bubble comes and goes. It rests where it stood when it was first shown.
class ShortcutBaseAnimate : public Component {
public:
    // Cancelling jumps to the end of the movement, and the task ends as cancelled inside that call.
    virtual Task<> Show(CancellationToken token) = 0;
    virtual Task<> Hide(CancellationToken token) = 0;
    // Puts it where Show ends, at once.
    virtual void Settle() = 0;

    FIELDS(_rectTransform, _canvasGroup)

protected:
    // Each of the three begins with this.
    void StopMoving();
    virtual void RememberPlace() = 0;

    // Its own unless set.
    Ref<RectTransform> _rectTransform;
    Ref<CanvasGroup> _canvasGroup;

private:
    void Awake() override { Prepare(); }
    void Prepare();

    bool _isPrepared = false;
};

// Slides in from the side, and out the way it came.
class ShortcutMoveAnimate : public ShortcutBaseAnimate {
public:
    Task<> Show(CancellationToken token) override;
    Task<> Hide(CancellationToken token) override;
    void Settle() override;

    FIELDS_OF(ShortcutBaseAnimate, _isToRight)

private:
    void RememberPlace() override { _originPos = _rectTransform->AnchoredPosition(); }
    Vec2 HiddenPosition() const;

    bool _isToRight = true;
    Vec2 _originPos;
};

// The way in which the bubble moves into its place.
ENUM(BubbleAnimType, ToBottom, ToTop)

// Rises or drops into its place while it grows and fades in.
class NewBubbleAnim : public ShortcutBaseAnimate {
public:
    BubbleAnimType animType = BubbleAnimType::ToTop;
    float showDuration = 0.12f, hideDuration = 0.08f;
    float moveDistance = 100;
    float showAlpha = 1, hideAlpha = 0;
    Vec3 showScale{1, 1, 1}, hideScale;
    Ease showEase = Ease::OutQuad, hideEase = Ease::OutQuad;
    FIELDS_OF(ShortcutBaseAnimate, animType, showDuration, hideDuration, moveDistance, showAlpha, hideAlpha, showScale,
              hideScale, showEase, hideEase)

    Task<> Show(CancellationToken token) override;
    Task<> Hide(CancellationToken token) override;
    void Settle() override;

private:
    struct Pose {
        Vec3 position, scale;
        float alpha;
    };

    void RememberPlace() override { _originalPosition = _rectTransform->LocalPosition(); }
    Pose ShownPose() const { return {_originalPosition, showScale, showAlpha}; }
    Pose HiddenPose() const;
    void JumpTo(const Pose& pose);
    Task<> MoveTo(const Pose& pose, float seconds, Ease ease, CancellationToken token);

    Vec3 _originalPosition;
};

} // namespace GameLauncher
