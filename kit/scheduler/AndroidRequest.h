#pragma once
#include "engine/tasks/Cancellation.h"
#include "kit/bridge/BridgeModule.h"

namespace Kesto::Kit::AndroidRequestScheduler {

// A call to the host that can be made now, later or again.
template <class T> struct AndroidRequest {
    // Only names the request for people.
    std::string url;
    // Makes the call. Without it the result is the default value.
    std::function<Task<T>()> executeEvent;

    Task<T> ExecuteAsync() const { return executeEvent ? executeEvent() : CompletedTask(T{}); }
    std::string ToString() const { return "AndroidRequest url:\n" + url; }
};

} // namespace Kesto::Kit::AndroidRequestScheduler
