#pragma once
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Timer.h"

namespace Engine::Detail {

// The waits that one place in the frame checks, in the order in which they were begun.
class WaitList {
public:
    // A wait is over when all that is set here has come true.
    struct Goal {
        int64_t frameNumber = 0;
        double time = 0;
        Clock clock = Clock::Scaled;
        std::unique_ptr<std::function<bool()>> condition;
    };

    static WaitList& TaskStep();
    static WaitList& FixedStep();
    static WaitList& EndOfFrame();

    Task<> Add(Goal goal, CancellationToken token);
    // Takes the waits begun so far for the next Check; later ones are left for the one after it.
    void Collect();
    void Check();

private:
    struct Entry {
        Goal goal;
        CancellationToken token;
        Counted<TaskState> state;
    };

    static TaskStatus StatusOf(const Entry& entry);

    std::vector<Entry> _collected, _begun;
};

double Now(Clock clock);

} // namespace Engine::Detail
