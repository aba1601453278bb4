#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/io/Application.h"
#include "engine/io/Files.h"

namespace GameLauncher {

// Whether the device has no room left, so that what has just failed is no fault of the network.
inline bool IsStorageFull() {
    constexpr int64_t LeastRoom = 1 << 20;
    return std::min(Files::FreeSpace(Application::CacheFolder()), Files::FreeSpace(Application::DataFolder())) <
           LeastRoom;
}

} // namespace GameLauncher
