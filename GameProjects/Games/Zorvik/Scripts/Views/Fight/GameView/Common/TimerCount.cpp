/*
 * Shows the whole seconds left to a deadline and hides at zero. ShowTimerCount keeps the times and
 * starts a timer that calls Tick ten times a second. Tick works out the time left afresh instead
 * of counting its calls, and redraws only when the second changes. In the last seconds BeUrgent
 * bounces the text and starts the sound once; _sound holds the way to stop it.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/Common/TimerCount.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/GameContext/Command/GameAudioCommand/GameAudioCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "engine/core/Format.h"
#include "engine/motion/Tweens.h"
#include "foundation/TimeHelper.h"

namespace Zorvik {

void TimerCount::ShowTimerCount(int64_t startTime, int64_t endTime, CancellationToken token, bool isPlayCountdownSound,
                                Ref<SceneObject> timerCountParent) {
    DisposeTimerCount();
    if (!Text_Timecount) Text_Timecount = Get<Text>();
    // Read only once, because a later count may find the text still in the urgent colour.
    if (!_colorNormal) _colorNormal = Text_Timecount->GetColor();
    _startTime = startTime;
    _endTime = endTime;
    _token = token;
    _soundIsDue = isPlayCountdownSound;
    _parent = timerCountParent;
    if (SecondsLeft() == 0) return Hide();

    ShowNumber(SecondsLeft());
    Text_Timecount->Owner()->SetActive(true);
    // No real count is -1, so the first tick counts as a change, and a count that starts among the
    // last five seconds still turns urgent.
    _timeCount = -1;
    _tick = Timer::Every(0.1, [this] { Tick(); }, Clock::Real);
}

void TimerCount::DisposeTimerCount() {
    _tick.Dispose();
    _sound.Dispose();
    _bounce.Complete();
}

void TimerCount::StopSound() {
    _soundIsDue = false;
    _sound.Dispose();
}

int64_t TimerCount::SecondsLeft() const {
    // The present cancels out, which leaves the end minus the start.
    int64_t left = TimeHelper::MillisecondsUntil(_endTime), span = left - TimeHelper::MillisecondsUntil(_startTime);
    // Rounds the time left up, so 4001 ms gives 5, but never beyond the span. A deadline that has
    // passed gives 0.
    return std::max<int64_t>(0, std::min(span, left + 999) / 1000);
}

void TimerCount::Tick() {
    int64_t seconds = SecondsLeft();
    if (std::exchange(_timeCount, seconds) != seconds) {
        ShowNumber(seconds);
        if (seconds >= 1 && seconds <= UrgentThreshold) BeUrgent(int(seconds));
    }
    // Nothing here resumes the count after a pause; that takes another ShowTimerCount.
    if (auto fight = FightManager::Ins(); fight && fight->IsPauseTime()) {
        DisposeTimerCount();
    } else if (seconds == 0) {
        DisposeTimerCount();
        Hide();
    }
}

void TimerCount::ShowNumber(int64_t seconds) {
    Text_Timecount->SetText(Format("{}{}", seconds, ShowsUnit ? "s" : ""));
    Text_Timecount->SetColor((seconds > UrgentThreshold ? *_colorNormal : ColorUrgent).WithAlpha(1));
}

void TimerCount::BeUrgent(int seconds) {
    _bounce.Complete();
    if (!_token.IsCancelled())
        _bounce = Sequence::Create(this)
                      .Append(Tweens::Scale(Text_Timecount, 1.48f, 0.1))
                      .Append(Tweens::Scale(Text_Timecount, 1, 0.15).SetEase(BounceEase));
    // The flag is used up by the first urgent second, so the sound starts once and is told how
    // many seconds remain, 3 if the count began there.
    if (!std::exchange(_soundIsDue, false)) return;
    if (auto play = Game::Command<PlayCountdownSoundCommand>()) play->Execute(float(seconds), this);
    _sound = Subscription([this] {
        if (auto stop = Game::Command<StopCountdownSoundCommand>()) stop->Execute(this);
    });
}

void TimerCount::Hide() {
    (_parent ? _parent : Text_Timecount->Owner())->SetActive(false);
    Text_Timecount->SetText("");
}

} // namespace Zorvik
