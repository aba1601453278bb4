#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"
#include "engine/ui/input/PointerHandler.h"

namespace Zorvik {

// The game's key: it is hit through the graphics on its object and below it, clicks, shrinks, and drives the
// ControlLooks there. A click without a handler is logged as an error, so a key that only shows says enable-event="no".
class ZorvUIButton : public Component, public IPressHandler, public IClickHandler {
public:
    using Handler = std::function<void(Ref<ZorvUIButton>)>;

    // One handler each: assigning replaces it. The release of a long press is no click.
    Handler OnButtonClickEvent, OnButtonPressEvent, OnButtonReleaseEvent, OnButtonLongPressEvent;

    // The usual way to set OnButtonClickEvent.
    void OnClick(std::function<void()> action);
    // For an action that waits: until its task has ended, further clicks start nothing. Its error is logged.
    void OnClickAwait(std::function<Task<>()> action);

    // Events, sound and press effect together; it looks as before.
    void SetEnable(bool enable);
    void SetEnableAnimation(bool enable);
    void CancelLongPressButton() { _longPress = {}; }

    // Only looks: a grey key answers like any other.
    void SetGreyed(bool greyed);
    void SetSelected(bool selected);

    FIELDS(_enableEvent, _enableAnimation, _enableAudio, _longPressDuration, _greyed, _selected)

private:
    void Awake() override;
    void OnEnable() override { ShowState(); }
    void OnDisable() override { LetGo(); }
    void OnPointerDown(const PointerEvent&) override;
    void OnPressLost(const PointerEvent&) override { LetGo(); }
    void OnPointerUp(const PointerEvent&) override;
    void OnPointerClick(const PointerEvent&) override;

    Task<> RunAlone(std::function<Task<>()> action);
    bool Reacts() const;
    void Raise(Handler handler);
    void LetGo();
    void ShowState();

    bool _enableEvent = true, _enableAnimation = true, _enableAudio = true;
    float _longPressDuration = 0.4f;
    bool _greyed = false, _selected = false;
    bool _isPressed = false, _isLongPressed = false, _isBusy = false;
    Subscription _longPress;
};

} // namespace Zorvik
