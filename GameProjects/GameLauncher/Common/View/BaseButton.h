#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Slot.h"
#include "engine/tasks/Task.h"
#include "engine/ui/controls/Control.h"
#include "engine/ui/graphics/Graphic.h"

namespace GameLauncher {

// The button of all screens; a subclass gives it its movement and its sound. It clicks when a press that has not
// become a drag is released over the place that it takes at rest, or over one of its children.
class BaseButton : public Control, public IClickHandler {
public:
    Slot<Ref<BaseButton>> OnPointerClickEvent;

    // A button that is not interactable delivers no clicks; it moves and sounds unless those are switched off too.
    void SetInteractable(bool isInteractable, bool isEnableAnim, bool isEnableAudio);
    using Control::SetInteractable;

    FIELDS_OF(Control, _isEnableAnim, _isEnableAudio, _maskableGraphic)

protected:
    void Awake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

    virtual void playDownAnim() = 0;
    virtual void playUpAnim() = 0;
    virtual void stopAnim() = 0;
    virtual void playDownSound() = 0;

    // As they were at the end of the frame in which it was first shown. No animation is asked for before that.
    Vec3 _originScale;
    Vec2 _originSize;

private:
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    // Only keeps the click from climbing to a backdrop behind it.
    void OnPointerClick(const PointerEvent&) override {}

    Task<> TakeRestingSize();
    bool ContainsAtRest(Vec2 screenPoint);
    void DeliverClick();

    bool _isEnableAnim = true, _isEnableAudio = true;
    // What takes the touches; its own graphic unless set.
    Ref<Graphic> _maskableGraphic;
    bool _isInit = false, _isAnimatedDown = false;
};

} // namespace GameLauncher
