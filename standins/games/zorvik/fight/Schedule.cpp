/*
 * Runs actions after a delay. A hold drops the timers but keeps the due times, which Resume moves
 * and arms again; it needs a Hold before it.
 */
#include "standins/games/zorvik/fight/Schedule.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Timer.h"

namespace StandIns::CatBand::Arena {

void Schedule::After(double seconds, std::function<void()> action) {
    // While held, time counts from the start of the hold, as Resume adds its whole length.
    _entries[++_lastId] = {_heldAt.value_or(frame.RealTime()) + seconds, std::move(action)};
    if (!_heldAt) Arm(_lastId);
}

void Schedule::Hold() {
    _heldAt = frame.RealTime();
    for (auto& [id, entry] : _entries) entry.timer.Dispose();
}

void Schedule::Resume(double extraSeconds) {
    double delay = frame.RealTime() - std::exchange(_heldAt, std::nullopt).value() + extraSeconds;
    for (auto& [id, entry] : _entries) {
        entry.due += delay;
        Arm(id);
    }
}

void Schedule::Arm(int id) {
    auto& entry = _entries.at(id);
    // Taken out first, so the action may add or clear entries.
    auto run = [this, id] { _entries.extract(id).mapped().action(); };
    entry.timer = Timer::After(entry.due - frame.RealTime(), run, Clock::Real);
}

} // namespace StandIns::CatBand::Arena
