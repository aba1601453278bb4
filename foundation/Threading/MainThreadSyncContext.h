#pragma once
#include "engine/tasks/MainThread.h"
#include "foundation/FoundationModule.h"

namespace AOT::Threading::MainThreadSyncContext {

// On the main thread the work runs inside this call, and its error reaches the caller. From any other thread it is
// queued, and runs on the main thread in the order of posting.
inline void Post(std::move_only_function<void()> work) {
    if (work) MainThread::IsCurrent() ? work() : MainThread::Post(std::move(work));
}

} // namespace AOT::Threading::MainThreadSyncContext
