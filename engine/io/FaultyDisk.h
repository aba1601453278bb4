#pragma once
#include "engine/core/Subscription.h"
#include <cstdint>
#include <string>

// Disk faults for tests and the player. Permissions and quotas do not hold for root, so the faults are made where
// Files, FileWriter and downloads call the system. Each holds for a folder and all below it while its subscription
// lasts.
namespace Engine::FaultyDisk {

// That many more bytes can be written. The write that passes the limit is cut there, as on a real disk.
Subscription Full(std::string folder, int64_t freeBytes = 0);
// Nothing can be made, written, moved or deleted.
Subscription ReadOnly(std::string folder);
// The files are there, but none can be opened for reading, as when a process has no descriptors left.
Subscription Unreadable(std::string folder);

// For the file functions: whether the path may change or be read, and how many bytes it has room for. Take uses the
// room up.
bool IsReadOnly(const std::string& path);
bool IsUnreadable(const std::string& path);
int64_t Room(const std::string& path);
int64_t Take(const std::string& path, int64_t bytes);

} // namespace Engine::FaultyDisk
