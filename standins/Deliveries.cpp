/*
 * Decides for each delivery whether it arrives now, later, several times or not at all. Send takes
 * the fault from the injected ones or else from the whim, and then runs the callback, gives it to
 * a timer or keeps it until a release.
 */
#include "standins/Deliveries.h"
#include "engine/tasks/Timer.h"
#include <algorithm>

namespace StandIns {

std::string Damage(const std::string& text) { return text.substr(0, text.size() / 2); }

void Deliveries::Inject(std::string name, DeliveryFault fault, int times) {
    // The search starts at the front, so the newest fault goes there.
    if (times) _faults.insert(_faults.begin(), {std::move(name), fault, times});
}

void Deliveries::ReleaseHeld() {
    // The list is emptied first, so that a delivery held during these calls waits for the next
    // release.
    for (auto& arrive : std::exchange(_held, {})) arrive();
}

void Deliveries::ReleaseHeldReversed() {
    std::ranges::reverse(_held);
    ReleaseHeld();
}

void Deliveries::ReleaseHeldShuffled(Random& random) {
    random.Shuffle(_held);
    ReleaseHeld();
}

void Deliveries::Send(std::initializer_list<std::string_view> names, std::function<void(bool)> arrive) {
    auto fault = TakeFault(names);
    if (fault.dropped) return;
    // One repeat gives copies 0 and 1, two arrivals.
    for (int copy = 0; copy <= fault.repeats; ++copy) {
        auto once = [arrive, damaged = fault.damaged] { arrive(damaged); };
        if (fault.held)
            _held.push_back(once);
        else if (fault.lateSeconds > 0)
            Delay(fault.lateSeconds, once);
        else
            once();
    }
}

DeliveryFault Deliveries::TakeFault(std::initializer_list<std::string_view> names) {
    auto found = std::ranges::find_if(
        _faults, [&](auto& injected) { return injected.name == "*" || std::ranges::count(names, injected.name); });
    if (found == _faults.end()) return whim ? whim(*names.begin()) : DeliveryFault();
    auto fault = found->fault;
    // Two times count down to 1, then to 0, and the fault is gone. Always is negative and is not
    // counted.
    if (found->times > 0 && --found->times == 0) _faults.erase(found);
    return fault;
}

void Deliveries::Delay(double seconds, std::function<void()> arrive) {
    int id = ++_lastLate;
    auto onTime = [this, id, arrive = std::move(arrive)] {
        // Takes the timer out of the map but keeps it alive until `arrive` is done, since this
        // runs inside its callback.
        auto timer = _late.extract(id);
        arrive();
    };
    _late[id] = Timer::After(seconds, onTime, Clock::Real);
}

} // namespace StandIns
