#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/tasks/Task.h"

namespace GameLauncher {

// What `call` gives; when it raises an error, that is logged and the answer is the fallback.
template <class T, class F> T OrDefault(T fallback, F call) {
    Guard([&] { fallback = call(); });
    return fallback;
}

// What the call's task gives, or the fallback when the call or the task fails. A cancellation passes.
template <class T> Task<T> OrDefaultAsync(T fallback, std::type_identity_t<std::function<Task<T>()>> call) {
    try {
        co_return co_await call();
    } catch (const std::exception&) {
        LogCurrentError();
    }
    co_return fallback;
}

} // namespace GameLauncher
