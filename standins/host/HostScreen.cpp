#include "standins/host/HostScreen.h"
#include "engine/tasks/Timer.h"

namespace StandIns {

void HostScreen::ShowDialog(HostDialog dialog, std::function<void(bool)> onAnswer) {
    _dialogs.push_back({std::move(dialog), std::move(onAnswer)});
    _dialog.Set(_dialogs.front().dialog);
}

bool HostScreen::AnswerDialog(bool sure) {
    if (_dialogs.empty()) return false;
    auto onAnswer = std::move(_dialogs.front().onAnswer);
    _dialogs.pop_front();
    _dialog.Set(_dialogs.empty() ? std::nullopt : std::optional(_dialogs.front().dialog));
    onAnswer(sure);
    return true;
}

void HostScreen::CloseDialogs() {
    auto closed = std::exchange(_dialogs, {});
    _dialog.Set(std::nullopt);
    for (auto& one : closed) one.onAnswer(false);
}

void HostScreen::ShowToast(std::string text) {
    _toastTimer = Timer::After(ToastSeconds, [this] { _toast.Set(""); }, Clock::Real);
    _toast.Set(std::move(text));
}

bool HostScreen::Back() {
    if (!_dialogs.empty()) {
        if (_dialogs.front().dialog.cancelable) AnswerDialog(false);
        return true;
    }
    if (!page.Value()) return false;
    page.Set(std::nullopt);
    return true;
}

} // namespace StandIns
