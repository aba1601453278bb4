/*
 * Draws one key of the message box from its record and runs its countdown. SetData replaces the
 * record, looks and callback together, draws, and starts a ticker if there is time to count. Each
 * tick hands the record to its refresh callback, draws it again, and at zero stops the ticker and
 * reports the end. Clicks go their own way, through SetClickEvent.
 */
#include "GameLauncher/Views/MessageBoxView/MessageBoxBtn.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Timer.h"
#include "foundation/Log.h"
#include <cmath>

namespace GameLauncher {
namespace {

constexpr double TickSeconds = 0.1;

} // namespace

void MessageBoxBtn::SetData(std::optional<MessageBoxBtnData> btnData, std::function<void()> countdownFinishEvent,
                            std::vector<MessageBoxBtnLook> looks) {
    // Comes first, since a tick reads _data, which may be empty from here on.
    StopCountdown();
    _data = std::move(btnData);
    _looks = std::move(looks);
    _countdownFinishEvent = std::move(countdownFinishEvent);
    Owner()->SetActive(_data.has_value());
    if (!_data) return;

    Draw();
    if (_data->countdown < 1) return;
    _ticker = Timer::Every(TickSeconds, [this] { UpdateCountdown(); }, Clock::Real);
    UpdateCountdown();
}

void MessageBoxBtn::SetClickEvent(std::function<void()> clickEvent) {
    auto* button = _btn.Reach();
    if (!button) return;
    button->OnPointerClickEvent.Clear();
    if (clickEvent) button->OnPointerClickEvent = [clickEvent](auto) { clickEvent(); };
}

void MessageBoxBtn::Draw() {
    // A style without a look, such as index 3 among three looks, gets an empty one instead of
    // reading past the end.
    auto style = size_t(_data->style);
    auto look = style < _looks.size() ? _looks[style] : MessageBoxBtnLook();
    // On first, for while it is off the key's own look stands in for the label's colour.
    _btn->SetInteractable(true);
    _image->SetSprite(look.face);
    _lip->SetSprite(look.lip);
    _btnText->SetText(_data->text);
    _btnText->SetColor(look.text);
    _group->SetAlpha(_data->btnAndTextAlpha);
    _btn->SetInteractable(_data->isEnableClick);
}

void MessageBoxBtn::UpdateCountdown() {
    // value() throws without a start time, so a record with a countdown must bring one;
    // MessageBoxMediator::ShowKey fills it in.
    double elapsed = frame.RealTime() - _data->countdownStartTime.value();
    // Rounded up: of 5 s, 4.2 s gone still shows 1, and 0 comes only when the whole time is over.
    int remaining = std::max(0, int(std::ceil(_data->countdown - elapsed)));
    try {
        if (_data->countdownRefresh) _data->countdownRefresh(*_data, remaining);
    } catch (const std::exception& error) {
        Log::Error(this, "updateCountdown() countdownRefresh error:", Describe(error));
    }
    Draw();
    if (remaining > 0) return;
    // Before the callback, which may give this key a new record with a ticker of its own.
    StopCountdown();
    _countdownFinishEvent.CallOnce();
}

} // namespace GameLauncher
