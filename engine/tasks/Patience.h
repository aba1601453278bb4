#pragma once
#include "engine/tasks/Cancellation.h"

namespace Engine {

// For an answer that may never come: calls back after so many real seconds, unless the subscription has ended. The time
// in the background is not counted, since the answer may have come meanwhile.
Subscription Patience(int seconds, std::function<void()> giveUp);

// A token for work that may take no more than so many of these seconds, and that ends with the parent's.
class TimeLimit {
public:
    explicit TimeLimit(int seconds, const CancellationToken& parent = {});

    CancellationToken Token() const { return _work.Token(); }

private:
    CancellationSource _work;
    Subscription _clock;
};

} // namespace Engine
