#pragma once
#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "foundation/FoundationModule.h"

namespace AOT {

// Counts the whole steps that are left until an end time, and completes as soon as less than one is.
// While it is disabled it is silent; the end time stays.
class CountDownBehaviour : public Component {
public:
    // With the new number of steps, which is negative for an end that is long past.
    Event<int64_t> OnTicked;
    // Once, right after the tick of 0 or less.
    Event<> OnCompleted;

    // Milliseconds to the step, at least 1.
    uint32_t Granularity() const { return _granularity; }
    void SetGranularity(uint32_t milliseconds) { _granularity = milliseconds; }

    // The end is in seconds, or milliseconds, since 1970: on the servers' clock, or else the device's.
    // The first tick comes inside the call.
    void StartWith(int64_t endTime, bool synchronize = true) { StartWithMill(endTime * 1000, synchronize); }
    void StartWithMill(int64_t endTime, bool synchronize = true);

    FIELDS(_granularity)

private:
    void OnEnable() override { Tick(); }
    void Update() override { Tick(); }
    void Tick();

    uint32_t _granularity = 1000;
    int64_t _endTime = 0;
    bool _synchronizeWithServer = false;
    // The last one reported; below 1 while it is idle.
    int64_t _step = 0;
};

} // namespace AOT
