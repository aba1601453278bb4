/*
 * Turns the time left into whole steps and reports each change until less than one step is left.
 */
#include "foundation/UI/CountDownBehaviour.h"
#include "foundation/TimeHelper.h"

namespace AOT {

void CountDownBehaviour::StartWithMill(int64_t endTime, bool synchronize) {
    _endTime = endTime;
    _synchronizeWithServer = synchronize;
    // Differs from any real count, so the first tick is reported.
    _step = INT64_MAX;
    if (ActiveAndEnabled()) Tick();
}

void CountDownBehaviour::Tick() {
    if (_step < 1) return;
    int64_t now = _synchronizeWithServer ? TimeHelper::UtcMilliseconds() : TimeHelper::LocalUtcMilliseconds();
    // With 1000 to the step, 2999 left gives 2.
    int64_t step = (_endTime - now) / std::max<int64_t>(_granularity, 1);
    if (std::exchange(_step, step) == step) return;
    OnTicked(step);
    if (step <= 0) OnCompleted();
}

} // namespace AOT
