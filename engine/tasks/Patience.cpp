#include "engine/tasks/Patience.h"
#include "engine/tasks/Timer.h"

namespace Engine {

// A long time without frames is one tick.
Subscription Patience(int seconds, std::function<void()> giveUp) {
    auto count = [=, left = seconds]() mutable {
        if (--left == 0) giveUp();
    };
    return Timer::Every(1, count, Clock::Real);
}

TimeLimit::TimeLimit(int seconds, const CancellationToken& parent)
    : _work(CancellationSource::Linked({parent})), _clock(Patience(seconds, [work = _work] { work.Cancel(); })) {}

} // namespace Engine
