/*
 * Turns a press and release of the pointer into a click, and asks the subclass for movement and
 * sound on the way. The size at rest is measured once, at the end of a frame, and until then a
 * press starts no animation. A press records whether it was animated; the release, or being
 * disabled under the finger, uses that record to play the way back once. The release is judged
 * against the resting rectangle, not the shrunk one.
 */
#include "GameLauncher/Common/View/BaseButton.h"
#include "engine/tasks/Wait.h"
#include "engine/ui/graphics/HitTest.h"
#include "engine/ui/input/Input.h"
#include "engine/ui/input/PointerListener.h"
#include "foundation/Log.h"
#include <algorithm>

namespace GameLauncher {
namespace {

// By the system, as when a call comes in: the finger was never lifted.
bool WasTakenAway(const PointerEvent& event) {
    return std::ranges::any_of(Input::Touches(), [&](const Touch& touch) {
        return touch.finger == event.finger && touch.phase == TouchPhase::Cancelled;
    });
}

} // namespace

void BaseButton::SetInteractable(bool isInteractable, bool isEnableAnim, bool isEnableAudio) {
    SetInteractable(isInteractable);
    _isEnableAnim = isEnableAnim;
    _isEnableAudio = isEnableAudio;
}

void BaseButton::Awake() {
    if (!_maskableGraphic) _maskableGraphic = Get<Graphic>();
    if (!_maskableGraphic) return Log::Error(this, "The button has no graphic component:", Owner()->Name());

    // From a graphic below the button, the events climb up to it by themselves.
    if (_maskableGraphic->Owner()->IsBelow(*Owner())) return;
    // A graphic elsewhere does not pass its events up to the button, so a listener on it forwards
    // them.
    auto listener = _maskableGraphic->GetOrAdd<PointerListener>();
    Keep(listener->On(PointerAction::Down).Subscribe([this](auto& event) { OnPointerDown(event); }));
    Keep(listener->On(PointerAction::Up).Subscribe([this](auto& event) { OnPointerUp(event); }));
}

void BaseButton::OnEnable() {
    Control::OnEnable();
    if (!_isInit) Forget(TakeRestingSize());
}

void BaseButton::OnDisable() {
    Control::OnDisable();
    // Hidden under a finger, it hears of no release.
    if (std::exchange(_isAnimatedDown, false)) playUpAnim();
}

void BaseButton::OnDestroy() {
    OnPointerClickEvent.Clear();
    stopAnim();
}

Task<> BaseButton::TakeRestingSize() {
    co_await Wait::EndOfFrame(Token());
    // OnEnable may start this again before the first wait ends; the exchange lets one run store
    // the size.
    if (std::exchange(_isInit, true)) co_return;
    _originScale = GetTransform()->LocalScale();
    _originSize = GetTransform()->SizeDelta();
}

void BaseButton::OnPointerDown(const PointerEvent& event) {
    if (!_maskableGraphic) return;
    Control::OnPointerDown(event);
    // Remembered, so that the way back follows a way down even if _isEnableAnim changes while the
    // finger is down.
    _isAnimatedDown = _isEnableAnim && _isInit;
    if (_isAnimatedDown) playDownAnim();
    if (_isEnableAudio) playDownSound();
}

void BaseButton::OnPointerUp(const PointerEvent& event) {
    if (!_maskableGraphic) return;
    Control::OnPointerUp(event);
    // Has to come before playUpAnim: ContainsAtRest reads _isAnimatedDown, which the exchange
    // below clears.
    bool clicks = !event.dragging && !WasTakenAway(event) && ContainsAtRest(event.position);
    // Before the click, whose handler may hide the button or switch its movement off.
    if (std::exchange(_isAnimatedDown, false)) playUpAnim();
    if (clicks && Reacts()) DeliverClick();
}

bool BaseButton::ContainsAtRest(Vec2 screenPoint) {
    auto rectangle = GetTransform();
    // Puts the momentary scale and size back on return, so that a running animation is not
    // disturbed by the measuring.
    Subscription restore([rectangle, scale = rectangle->LocalScale(), size = rectangle->SizeDelta()] {
        rectangle->SetLocalScale(scale);
        rectangle->SetSizeDelta(size);
    });
    if (_isAnimatedDown) {
        rectangle->SetLocalScale(_originScale);
        rectangle->SetSizeDelta(_originSize);
    }
    auto contains = [screenPoint](Ref<SceneObject> part) {
        return HitTest::Contains(*part->GetTransform(), screenPoint);
    };
    return contains(Owner()) || std::ranges::any_of(Owner()->Children(), contains);
}

void BaseButton::DeliverClick() {
    if (!OnPointerClickEvent) return Log::Error(this, "未设置按钮回调:", Owner()->Name());
    OnPointerClickEvent(this);
}

} // namespace GameLauncher
