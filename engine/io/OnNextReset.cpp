/*
 * Keeps a list of undo functions under a mutex and empties it at the frame's Reset stage, to which
 * the first request subscribes.
 */
#include "engine/io/OnNextReset.h"
#include "engine/core/Error.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/MainThread.h"
#include <mutex>

namespace Engine {
namespace {

std::mutex mutex;
std::vector<std::function<void()>> waiting;

void UndoAll() {
    std::unique_lock lock(mutex);
    // Taken out first and run without the lock, so an undo may itself call OnNextReset; that one
    // waits for the reset after.
    auto all = std::exchange(waiting, {});
    lock.unlock();
    for (auto& undo : all) Guard(undo);
}

} // namespace

void OnNextReset(std::function<void()> undo) {
    {
        std::lock_guard lock(mutex);
        waiting.push_back(std::move(undo));
    }
    MainThread::Run([] {
        static bool hooked = false;
        if (!std::exchange(hooked, true)) frame.At(Stage::Reset).Subscribe(UndoAll).Detach();
    });
}

} // namespace Engine
