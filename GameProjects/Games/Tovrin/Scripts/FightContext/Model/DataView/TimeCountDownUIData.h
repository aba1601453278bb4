#pragma once
#include "Tovrin/Scripts/FightContext/Define/SongQuizViewDefines.h"
#include "engine/core/Property.h"
#include "engine/core/Shared.h"

namespace Tovrin {

// The time left for an answer. All is in milliseconds, and moments are by the server's clock.
class TimeCountDownUIData {
public:
    // The time allowed.
    int64_t CountDownTime = 0;
    // The time left; ten times a second while the countdown runs.
    Property<int64_t> MillisecondTimer;
    // When the cards turn over, and when answering ends.
    int64_t AnswerMaskEndTime = 0, SubmitAnswerTimeout = 0;
    // Whether the value that SetData brings is to be drawn at once.
    bool IsFastRefresh = false;

    void SetData(int64_t submitDuration, int64_t submitAnswerTimeout, bool isFastRefresh);
    void SetAnswerMaskEndTime(int64_t time) { AnswerMaskEndTime = time; }
    bool GetArriveAnswerMaskEndTime() const;
    // IsFastRefresh, which is true from then on.
    bool GetFastRefreshState() { return std::exchange(IsFastRefresh, true); }

    // Ticks inside the call, and completes one tick after it has shown 0. Either handler may be empty.
    void StartCountdown(std::function<void(int64_t remaining)> onTick = {}, std::function<void()> onComplete = {});
    void StopCountdown();
    // From its start until it is stopped, also after it has run out.
    bool IsCountdownRunning() const { return _isCountdownRunning; }
    // The time used; all of it, with an error in the log, when no countdown runs.
    int64_t GetAnswerDuration() const;

private:
    void Tick();
    void DebugTimeExceptionReport(const std::string& tag) const;

    bool _isCountdownRunning = false;
    int64_t _remaining = 0;
    std::function<void(int64_t)> _onTick;
    std::function<void()> _onComplete;
    Subscription _timer;
};

} // namespace Tovrin
