#include "engine/io/FaultyDisk.h"
#include <algorithm>
#include <list>
#include <mutex>

namespace Engine::FaultyDisk {
namespace {

struct Fault {
    std::string folder;
    bool readOnly = false, unreadable = false;
    int64_t room = INT64_MAX;

    bool Covers(const std::string& path) const { return path == folder || path.starts_with(folder + '/'); }
};

std::mutex mutex;
// Never destroyed: files are still written while the program ends.
std::list<Fault>& Faults() {
    static auto& faults = *new std::list<Fault>;
    return faults;
}

Subscription Add(Fault fault) {
    while (fault.folder.ends_with('/')) fault.folder.pop_back();
    std::lock_guard lock(mutex);
    return Subscription([added = Faults().insert(Faults().end(), std::move(fault))] {
        std::lock_guard lock(mutex);
        Faults().erase(added);
    });
}

bool Has(bool Fault::* kind, const std::string& path) {
    std::lock_guard lock(mutex);
    return std::ranges::any_of(Faults(), [&](auto& fault) { return fault.*kind && fault.Covers(path); });
}

int64_t Fitting(const std::string& path, int64_t bytes) {
    for (auto& fault : Faults())
        if (fault.Covers(path)) bytes = std::min(bytes, fault.room);
    return bytes;
}

} // namespace

Subscription Full(std::string folder, int64_t freeBytes) {
    return Add({.folder = std::move(folder), .room = freeBytes});
}

Subscription ReadOnly(std::string folder) { return Add({.folder = std::move(folder), .readOnly = true}); }

Subscription Unreadable(std::string folder) { return Add({.folder = std::move(folder), .unreadable = true}); }

bool IsReadOnly(const std::string& path) { return Has(&Fault::readOnly, path); }

bool IsUnreadable(const std::string& path) { return Has(&Fault::unreadable, path); }

int64_t Room(const std::string& path) {
    std::lock_guard lock(mutex);
    return Fitting(path, INT64_MAX);
}

int64_t Take(const std::string& path, int64_t bytes) {
    std::lock_guard lock(mutex);
    bytes = Fitting(path, bytes);
    for (auto& fault : Faults())
        if (fault.Covers(path)) fault.room -= bytes;
    return bytes;
}

} // namespace Engine::FaultyDisk
