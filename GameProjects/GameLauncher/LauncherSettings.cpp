#include "GameLauncher/LauncherSettings.h"
#include "engine/io/OnNextReset.h"

namespace GameLauncher {
namespace {
LauncherSettings current;
}

void LauncherSettings::Configure(LauncherSettings settings) {
    current = std::move(settings);
    OnNextReset([] { current = {}; });
}

const LauncherSettings& LauncherSettings::Current() { return current; }

} // namespace GameLauncher
