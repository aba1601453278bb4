#include "engine/io/Device.h"
#include "engine/core/Format.h"
#include "engine/io/Application.h"
#include "engine/io/Files.h"
#include "engine/io/OnNextReset.h"
#include "engine/io/Random.h"
#include <atomic>
#include <mutex>
#include <sys/utsname.h>
#include <unistd.h>

namespace Engine::Device {
namespace {

std::mutex mutex;
std::optional<DeviceFacts> known;
std::atomic<Reachability> reachability = Reachability::LocalNetwork;

std::string InstallationId() {
    auto path = Application::DataFolder() + "/installation-id";
    auto id = NewUuid();
    try {
        if (auto kept = Files::ReadIfAny(path); kept && !kept->empty()) return *kept;
        Files::Write(path, id);
    } catch (const FileError&) {
        // Then it lasts for this run only. Not logged: whoever reports log lines asks for the id.
    }
    return id;
}

DeviceFacts AskSystem() {
    utsname system{};
    uname(&system);
    return {.operatingSystem = Format("{} {}", system.sysname, system.release),
            .model = Format("Desktop {}", system.machine),
            .uniqueId = InstallationId(),
            .memoryMegabytes = int(sysconf(_SC_PHYS_PAGES) * sysconf(_SC_PAGESIZE) >> 20),
            .processorCount = int(sysconf(_SC_NPROCESSORS_ONLN))};
}

void Keep(DeviceFacts facts) {
    known = std::move(facts);
    OnNextReset([] {
        std::lock_guard lock(mutex);
        known.reset();
    });
}

} // namespace

DeviceFacts Facts() {
    std::lock_guard lock(mutex);
    if (!known) Keep(AskSystem());
    return *known;
}

void SetFacts(DeviceFacts facts) {
    std::lock_guard lock(mutex);
    Keep(std::move(facts));
}

Reachability Network() { return reachability; }

void SetNetwork(Reachability network) {
    static bool willBeUndone = false;
    reachability = network;
    if (std::exchange(willBeUndone, true)) return;
    OnNextReset([] {
        reachability = Reachability::LocalNetwork;
        willBeUndone = false;
    });
}

} // namespace Engine::Device
