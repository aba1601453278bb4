#include "foundation/Common/TimerManager.h"
#include "engine/core/OrderedMap.h"
#include "engine/tasks/Frame.h"
#include "foundation/Log.h"

namespace AOT::Common {
namespace {

struct TimerItem {
    TimerKey owner;
    double periodStart;
    double period;
    std::function<void()> callback;
    bool isOneShot;
    // While a one-shot callback runs, its timer stays listed but gives way to a new one of the same owner.
    bool isFiring = false;
};
using TimerPtr = std::shared_ptr<TimerItem>;

auto& timers = *new OrderedMap<TimerKey, TimerPtr>;

// Sums of frame times fall a hair short of the round numbers that they stand for.
constexpr double Tolerance = 1e-6;

bool IsRegistered(const TimerPtr& timer) { return timers.ValueOr(timer->owner) == timer; }

void FireOnce(const TimerPtr& timer) {
    timer->isFiring = true;
    Subscription fired([&] { timer->isFiring = false; });
    timer->callback();
    if (IsRegistered(timer)) timers.Remove(timer->owner);
}

void RunIfDue(const TimerPtr& timer) {
    while (IsRegistered(timer) && frame.Time() - timer->periodStart + Tolerance >= timer->period) {
        if (timer->isOneShot) return FireOnce(timer);
        timer->callback();
        timer->periodStart += timer->period;
    }
}

} // namespace

void TimerManager::Register(TimerKey owner, double delayTime, std::function<void()> callback, bool isAutoUnRegister) {
    if (!(delayTime > 0))
        return Log::Error("TimerManager", "Register fail! delayTime is unusable, It needs to be greater than 0.");
    if (!Instance()) return;
    if (auto existing = timers.ValueOr(owner); existing && !existing->isFiring) return;
    timers[owner] =
        std::make_shared<TimerItem>(TimerItem{owner, frame.Time(), delayTime, std::move(callback), isAutoUnRegister});
}

void TimerManager::UnRegister(const TimerKey& owner) { timers.Remove(owner); }

void TimerManager::UnAllRegister() { timers.clear(); }

void TimerManager::Update() {
    for (auto& timer : timers.Values()) {
        if (IsDestroyed()) return;
        try {
            RunIfDue(timer);
        } catch (...) {
            Log::Error(this, "Run() error:", std::current_exception());
        }
    }
}

void TimerManager::OnDestroy() {
    MonoSingleton::OnDestroy();
    // The timers stay when this was only a second manager that gave way.
    if (!_instance) UnAllRegister();
}

} // namespace AOT::Common
