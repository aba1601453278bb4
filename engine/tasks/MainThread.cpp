/*
 * Keeps a locked mailbox of work that other threads post and the main thread runs or drops.
 * Batches are taken out under the lock but run outside it, so work may post more without a
 * deadlock.
 */
#include "engine/tasks/MainThread.h"
#include "engine/core/Error.h"
#include <mutex>
#include <unistd.h>
#include <utility>
#include <vector>

namespace Engine::MainThread {

namespace {

using Work = std::move_only_function<void()>;

struct Mailbox {
    std::mutex mutex;
    std::vector<Work> posted;
};

// Never destroyed: other threads may post while the program ends.
Mailbox& TheMailbox() {
    static auto& mailbox = *new Mailbox;
    return mailbox;
}

std::vector<Work> TakePosted() {
    std::lock_guard lock(TheMailbox().mutex);
    return std::exchange(TheMailbox().posted, {});
}

} // namespace

bool IsCurrent() {
    // On Linux the main thread's id equals the process id; the answer is kept per thread.
    thread_local const bool isMain = gettid() == getpid();
    return isMain;
}

void Post(Work work) {
    std::lock_guard lock(TheMailbox().mutex);
    TheMailbox().posted.push_back(std::move(work));
}

void Run(Work work) {
    if (IsCurrent())
        Guard(work);
    else
        Post(std::move(work));
}

void RunPosted() {
    // The temporary destroys each work's captures before the next one runs.
    for (auto& work : TakePosted()) Guard(Work(std::move(work)));
}

void DropPosted() {
    // Letting go of work may post more.
    while (!TakePosted().empty()) {
    }
}

} // namespace Engine::MainThread
