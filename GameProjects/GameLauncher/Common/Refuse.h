#pragma once
#include "GameLauncher/LauncherModule.h"
#include "foundation/Log.h"

namespace GameLauncher {

inline constexpr std::string_view LauncherTag = "GameLauncher";

// Logs why the launcher will not do something, and gives the false to return.
template <class... A> bool Refuse(const A&... reason) {
    Log::Error(LauncherTag, reason...);
    return false;
}

} // namespace GameLauncher
