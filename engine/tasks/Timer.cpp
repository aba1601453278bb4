/*
 * Runs each timer as a coroutine that waits in the task step's list and then calls back. The
 * subscription holds the ticker weakly, so ending it after the coroutine has let the ticker go
 * does nothing.
 */
#include "engine/tasks/Timer.h"
#include "engine/tasks/WaitList.h"

namespace Engine::Timer {

namespace {

using Detail::Now;

struct Ticker : Shared {
    // Shared, so that a callback outlasts the end of its own subscription.
    std::shared_ptr<std::function<void()>> callback;
    CancellationSource stop;

    Task<> Run(double period, Clock clock, bool repeats) {
        double due = Now(clock) + period;
        do {
            auto wait = Detail::WaitList::TaskStep().Add({.time = due, .clock = clock}, stop.Token());
            if ((co_await Quiet(wait)).Cancelled) co_return;
            Guard(*std::shared_ptr(callback));
            // Counting from the due time keeps lateness from adding up. With a period of 0.1, due
            // at 1.0 and now 1.35, the tick at 1.1 has been missed, so the next is at 1.45.
            due += period;
            if (due <= Now(clock)) due = Now(clock) + period;
        } while (repeats);
    }
};

Subscription Begin(double period, std::function<void()> callback, Clock clock, bool repeats) {
    auto ticker = std::make_shared<Ticker>();
    ticker->callback = std::make_shared<std::function<void()>>(std::move(callback));
    Forget(ticker->Run(period, clock, repeats));
    return Subscription([weak = ticker->Weak()] {
        auto running = weak.lock();
        if (!running) return;
        running->stop.Cancel();
        // Lets go of the function now; the coroutine itself ends only when its wait next looks at
        // the token.
        running->callback = nullptr;
    });
}

} // namespace

Subscription After(double seconds, std::function<void()> callback, Clock clock) {
    return Begin(seconds, std::move(callback), clock, false);
}

Subscription Every(double period, std::function<void()> callback, Clock clock) {
    return Begin(period, std::move(callback), clock, true);
}

} // namespace Engine::Timer
