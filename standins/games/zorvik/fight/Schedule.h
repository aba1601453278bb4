#pragma once
#include "engine/core/Subscription.h"
#include "standins/StandInsModule.h"
#include <map>
#include <optional>

namespace StandIns::CatBand::Arena {

// Timers in real time that a pause can hold.
class Schedule {
public:
    Schedule() = default;
    Schedule(const Schedule&) = delete;

    void After(double seconds, std::function<void()> action);
    void Clear() { _entries.clear(); }

    void Hold();
    // All comes later by the time that it was held, and by these seconds.
    void Resume(double extraSeconds);

private:
    struct Entry {
        double due;
        std::function<void()> action;
        Subscription timer;
    };

    void Arm(int id);

    std::map<int, Entry> _entries;
    int _lastId = 0;
    std::optional<double> _heldAt;
};

} // namespace StandIns::CatBand::Arena
