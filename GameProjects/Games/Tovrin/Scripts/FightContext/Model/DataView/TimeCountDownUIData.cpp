/*
 * Runs the countdown for an answer. Each tick works the remaining time out again from the deadline
 * instead of subtracting a step, so late ticks add up to no error. SetData must come before
 * StartCountdown, which reads the deadline and the time allowed. The ticks publish to
 * MillisecondTimer, from which GetAnswerDuration derives the time used.
 */
#include "Tovrin/Scripts/FightContext/Model/DataView/TimeCountDownUIData.h"
#include "Tovrin/Scripts/FightContext/FightController.h"
#include "engine/core/Format.h"
#include "engine/tasks/Timer.h"
#include "foundation/Log.h"
#include "foundation/TimeHelper.h"

namespace Tovrin {

void TimeCountDownUIData::SetData(int64_t submitDuration, int64_t submitAnswerTimeout, bool isFastRefresh) {
    IsFastRefresh = isFastRefresh;
    CountDownTime = submitDuration;
    MillisecondTimer.Set(submitDuration);
    SubmitAnswerTimeout = submitAnswerTimeout;
}

// Also true while AnswerMaskEndTime still has its initial 0.
bool TimeCountDownUIData::GetArriveAnswerMaskEndTime() const { return TimeHelper::TimestampMs() >= AnswerMaskEndTime; }

void TimeCountDownUIData::StartCountdown(std::function<void(int64_t)> onTick, std::function<void()> onComplete) {
    constexpr double TickSeconds = 0.1;
    _onTick = std::move(onTick);
    _onComplete = std::move(onComplete);
    _remaining = TimeHelper::MillisecondsUntil(SubmitAnswerTimeout);
    // With 10000 allowed and a deadline 10500 ahead this is reported, but the countdown starts all
    // the same.
    if (_remaining > CountDownTime) DebugTimeExceptionReport("埋点 remainingTimeMs > CountDownTime");
    if (_remaining < 0) DebugTimeExceptionReport("埋点 remainingTimeMs < 0");
    _isCountdownRunning = true;
    // Created before the first Tick, which disposes it at once if the deadline has already passed.
    _timer = Timer::Every(TickSeconds, [this] { Tick(); });
    Tick();
}

void TimeCountDownUIData::StopCountdown() {
    // Calls neither handler, and MillisecondTimer keeps its last value.
    _isCountdownRunning = false;
    _timer.Dispose();
}

int64_t TimeCountDownUIData::GetAnswerDuration() const {
    if (!_isCountdownRunning) {
        Log::Error("倒计时异常:返回最大答题时间");
        return CountDownTime;
    }
    // With 10000 allowed and 7300 left, 2700 are used. The value left is that of the last tick,
    // not of this moment.
    int64_t used = CountDownTime - MillisecondTimer.Value();
    if (used < 0) DebugTimeExceptionReport("返回答题时间");
    return used;
}

void TimeCountDownUIData::Tick() {
    // Tests what the previous tick found. With 80 left, the next tick shows 0 and the one after it
    // completes.
    if (_remaining <= 0) {
        _timer.Dispose();
        // The timer is disposed first and the handler is called through a copy, so it may start
        // another countdown, which replaces both members.
        if (auto onComplete = _onComplete) onComplete();
        return;
    }
    _remaining = std::max<int64_t>(0, TimeHelper::MillisecondsUntil(SubmitAnswerTimeout));
    // The handler runs before the property is set, so inside it MillisecondTimer still has the
    // previous value.
    if (auto onTick = _onTick) onTick(_remaining);
    MillisecondTimer.Set(_remaining);
}

void TimeCountDownUIData::DebugTimeExceptionReport(const std::string& tag) const {
    auto report = "倒计时计算异常报告(" + tag + ") ";
    try {
        // In a round that is replayed the times are bound to be odd.
        auto sync = FightController::Instance()->SyncGameProcessor();
        if (sync->IsSnapshotRecovery || sync->IsAnnounceAnswerStart) return;
        auto room = FightManager::RoomInfoModel();
        report += Format("UserId:{}, PlayId:{}, RoundId:{}, CountDownTime:{},AnswerMaskEndTime:{}, "
                         "SubmitAnswerTimeout:{}, TimeHelper.TimestampMs:{}, MillisecondTimer.Value:{}",
                         room->UserId(), room->PlayId(), room->RoundsId(), CountDownTime, AnswerMaskEndTime,
                         SubmitAnswerTimeout, TimeHelper::TimestampMs(), MillisecondTimer.Value());
    } catch (const MissingReference& error) {
        // If an object needed for the figures is missing, the report is still logged, with the
        // reason in their place.
        report += error.what();
    }
    Log::Error(report);
}

} // namespace Tovrin
