#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/Views/Common/Animations/PressEffectAnim.h"
#include "engine/tasks/Timer.h"
#include "engine/ui/controls/ControlLook.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "foundation/Log.h"

namespace Zorvik {

void ZorvUIButton::Awake() {
    if (_enableAnimation) GetOrAdd<PressEffectAnim>();
}

void ZorvUIButton::OnClick(std::function<void()> action) {
    OnButtonClickEvent = [action = std::move(action)](Ref<ZorvUIButton>) { action(); };
}

void ZorvUIButton::OnClickAwait(std::function<Task<>()> action) {
    OnClick([this, action = std::move(action)] {
        if (!_isBusy) Forget(RunAlone(action));
    });
}

Task<> ZorvUIButton::RunAlone(std::function<Task<>()> action) {
    _isBusy = true;
    Subscription busy([this] { _isBusy = false; });
    co_await action();
}

void ZorvUIButton::SetEnable(bool enable) {
    _enableEvent = _enableAudio = enable;
    if (!enable) LetGo();
    SetEnableAnimation(enable);
}

void ZorvUIButton::SetEnableAnimation(bool enable) {
    _enableAnimation = enable;
    if (enable) {
        GetOrAdd<PressEffectAnim>();
    } else {
        DestroyNow(Get<PressEffectAnim>());
        GetTransform()->SetLocalScale({1, 1, 1});
    }
}

void ZorvUIButton::SetGreyed(bool greyed) {
    _greyed = greyed;
    ShowState();
}

void ZorvUIButton::SetSelected(bool selected) {
    _selected = selected;
    ShowState();
}

void ZorvUIButton::OnPointerDown(const PointerEvent&) {
    if (!Reacts()) return;
    _isPressed = true;
    _isLongPressed = false;
    ShowState();
    if (OnButtonLongPressEvent)
        _longPress = Timer::After(_longPressDuration, [this] {
            _isLongPressed = true;
            Raise(OnButtonLongPressEvent);
        });
    Raise(OnButtonPressEvent);
}

void ZorvUIButton::OnPointerUp(const PointerEvent&) {
    LetGo();
    if (_enableEvent) Raise(OnButtonReleaseEvent);
}

void ZorvUIButton::OnPointerClick(const PointerEvent&) {
    if (!Reacts() || std::exchange(_isLongPressed, false)) return;
    if (!OnButtonClickEvent) return Log::Error("DraskUIButton", Owner()->Name() + " 按钮未绑定回调");
    if (_enableAudio) PlaySound(ELocalAudioName::Click);
    Raise(OnButtonClickEvent);
}

bool ZorvUIButton::Reacts() const { return _enableEvent && CanvasGroup::AllowsInteraction(*Owner()); }

// By value, for a handler may replace itself.
void ZorvUIButton::Raise(Handler handler) {
    if (handler) handler(this);
}

void ZorvUIButton::LetGo() {
    CancelLongPressButton();
    if (std::exchange(_isPressed, false)) ShowState();
}

// A key inside this one keeps its own look: parents come first.
void ZorvUIButton::ShowState() {
    for (auto& key : Owner()->GetAllInChildren<ZorvUIButton>(Search::IncludeInactive))
        ControlLook::ShowAll(*key->Owner(), {key->_isPressed && !key->_greyed, key->_selected, key->_greyed});
}

} // namespace Zorvik
