/*
 * Counts down from a total by recomputing the time left from the start time, so that late ticks
 * add no error. Each update moves the bar and the number, warns of a new second below the
 * threshold and, at zero, stops the timer and raises the event. A start without a total finishes
 * at once.
 */
#include "Tovrin/Scripts/Tools/Components/SliderCountdown.h"
#include "Tovrin/Scripts/GameContext/Audio/AudioCommands.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Frame.h"
#include "foundation/Log.h"
#include "foundation/TimeHelper.h"
#include <cmath>

namespace Tovrin {

void SliderCountdown::StartCountdown() {
    _startTime = frame.RealTime();
    _warnedSecond = -1;
    Run();
}

void SliderCountdown::StartCountdown(float seconds) {
    SetCountdownTime(seconds);
    StartCountdown();
}

void SliderCountdown::StartCountdownUntil(int64_t endTimestamp) {
    int64_t now = TimeHelper::TimestampMs() / 1000;
    // Only the difference becomes a float, which could not hold a present Unix second exactly.
    if (endTimestamp > now) return StartCountdown(float(endTimestamp - now));
    Log::Warning(this, "结束时间戳必须大于当前时间");
    FinishCountdown();
}

void SliderCountdown::SetCountdownTime(float seconds) {
    if (seconds <= 0) return Log::Warning(this, "倒计时时间必须大于0");
    _totalTime = seconds;
    Bar()->SetRange(0, seconds);
    ShowRemaining(seconds);
}

void SliderCountdown::ResumeCountdown() {
    if (!IsCountingDown() && _remainingTime > 0) Run();
}

void SliderCountdown::ResetCountdown() {
    PauseCountdown();
    ShowRemaining(_totalTime);
}

void SliderCountdown::Run() {
    _ticking = Timer::Every(0.1, [this] { UpdateCountdown(); }, Clock::Real);
    // Comes after the timer is stored, since an update that finds no time left must be able to
    // drop it.
    UpdateCountdown();
}

void SliderCountdown::UpdateCountdown() {
    if (IsDestroyed()) return;
    ShowRemaining(std::max(0.f, _totalTime - float(frame.RealTime() - _startTime)));
    // With 4.2 s left this warns of second 5, which is also what the text shows.
    if (_remainingTime < _warningThreshold) Warn(int(std::ceil(_remainingTime)));
    if (_remainingTime <= 0) FinishCountdown();
}

void SliderCountdown::ShowRemaining(float seconds) {
    _remainingTime = seconds;
    Bar()->SetValue(seconds);
    if (_timeDisplayText) _timeDisplayText->SetText(std::to_string(int(std::min(std::ceil(seconds), 99.f))));
}

void SliderCountdown::Warn(int second) {
    // About ten updates fall into a second, and only the first of them gets past this.
    if (std::exchange(_warnedSecond, second) == second) return;
    if (IsPlayWarningSound)
        PlaySound(second > 0 ? EAudioName::Normal_CountdownTimer : EAudioName::Normal_CountdownOver);
    if (second == 0 || !_timeDisplayText) return;
    _pulse.Kill();
    _pulse = Tweens::Scale(_timeDisplayText, 1, _scaleDuration).From(_scaleIntensity);
}

void SliderCountdown::FinishCountdown() {
    // The timer goes before the event, so that a listener can start a new countdown and keep it.
    PauseCountdown();
    ShowRemaining(0);
    OnCountdownFinished();
}

} // namespace Tovrin
