#pragma once
#include <csignal>
#include <fcntl.h>
#include <unistd.h>

namespace Engine::Testing {

// For a forked process: it is killed when the inotify descriptor has seen that many changes. Counting changes of a
// folder, not time, makes the kill land inside a save however slow the machine is.
inline void DieAfterChanges(int watch, int count) {
    static volatile std::sig_atomic_t left;
    left = count;
    std::signal(SIGIO, [](int) {
        left = left - 1;
        if (left == 0) std::raise(SIGKILL);
    });
    fcntl(watch, F_SETOWN, getpid());
    fcntl(watch, F_SETFL, O_ASYNC);
}

} // namespace Engine::Testing
