/*
 * Keeps the program's platform, folders, focus and frame rate in one State that is made on first
 * use. Current makes it and registers Forget, which drops it at the reset, so the next access
 * starts again from the defaults. The platform and folder functions hold the mutex for their whole
 * body, because they go on using the reference that Current returns.
 */
#include "engine/io/Application.h"
#include "engine/io/Files.h"
#include "engine/io/OnNextReset.h"
#include "engine/tasks/Background.h"
#include <filesystem>
#include <malloc.h>
#include <mutex>

namespace Engine::Application {
namespace {

struct State {
    RuntimePlatform platform = RuntimePlatform::Android;
    std::string home, packaged, temporary;
    Property<bool> focused{true}, paused{false};
    Event<MemoryUsage> memoryUsageChanged;
    int targetFrameRate = 60;
    bool quitRequested = false;

    ~State() {
        if (!temporary.empty()) Guard([&] { Files::Delete(temporary); });
    }
};

// Recursive, because the public functions lock it and then call Current, which locks it again.
std::recursive_mutex mutex;
std::unique_ptr<State> state;

void Forget() {
    std::unique_lock lock(mutex);
    // The state is taken out under the lock but destroyed after it, since its destructor deletes
    // files. Whoever calls Current meanwhile finds null and gets a new State.
    auto old = std::move(state);
    lock.unlock();
}

State& Current() {
    std::lock_guard lock(mutex);
    if (!state) {
        state = std::make_unique<State>();
        OnNextReset(Forget);
    }
    return *state;
}

std::string Absolute(const std::string& folder) {
    auto path = std::filesystem::absolute(folder).lexically_normal();
    // A path that ends in a slash has no file name: "/a/b/" becomes "/a/b".
    return path.has_filename() ? path : path.parent_path();
}

std::string FolderBelow(const std::string& home, const char* name) {
    auto& temporary = Current().temporary;
    // One temporary folder serves all names, so "data" and "cache" become neighbours in it. The
    // caller holds the mutex.
    if (home.empty() && temporary.empty()) temporary = Files::CreateTemporaryFolder();
    auto folder = (home.empty() ? temporary : home) + '/' + name;
    try {
        Files::CreateFolder(folder);
    } catch (const FileError&) {
        // Whoever writes into the folder hears of it; the log, which asks for it too, must not be called from here.
    }
    return folder;
}

} // namespace

RuntimePlatform Platform() {
    std::lock_guard lock(mutex);
    return Current().platform;
}

void SetPlatform(RuntimePlatform platform) {
    std::lock_guard lock(mutex);
    Current().platform = platform;
}

std::string DataFolder() {
    std::lock_guard lock(mutex);
    return FolderBelow(Current().home, "data");
}

std::string CacheFolder() {
    std::lock_guard lock(mutex);
    return FolderBelow(Current().home, "cache");
}

void SetHomeFolder(const std::string& home) {
    std::lock_guard lock(mutex);
    Current().home = Absolute(home);
}

std::string PackagedFolder() {
    std::lock_guard lock(mutex);
    // The empty home leads to the temporary folder even when a home folder is set.
    return Current().packaged.empty() ? FolderBelow("", "packaged") : Current().packaged;
}

void SetPackagedFolder(const std::string& folder) {
    std::lock_guard lock(mutex);
    Current().packaged = Absolute(folder);
}

// The lock is released before the reference is used, and the reference dies with the State, so do
// not keep it beyond a reset.
Property<bool>& Focused() { return Current().focused; }

Property<bool>& Paused() { return Current().paused; }

Event<MemoryUsage>& MemoryUsageChanged() { return Current().memoryUsageChanged; }

int TargetFrameRate() { return Current().targetFrameRate; }

void SetTargetFrameRate(int rate) { Current().targetFrameRate = rate; }

// It takes longer than a frame. The C library's memory may be unused until then, as under the address sanitizer, and is
// not set up safely by two threads at once.
void ReleaseFreeMemory() {
    Forget(RunInBackground([] {
        static std::mutex trimming;
        std::scoped_lock lock(trimming);
        malloc_trim(0);
    }));
}

void Quit() { Current().quitRequested = true; }

bool QuitRequested() { return Current().quitRequested; }

} // namespace Engine::Application
