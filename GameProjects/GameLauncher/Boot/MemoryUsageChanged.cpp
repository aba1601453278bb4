/*
 * Listens to the application's memory level and, from Medium upwards, starts unloading in each
 * game package that is found, without waiting for the unloads to end.
 */
#include "GameLauncher/Boot/MemoryUsageChanged.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameInfoModel.h"
#include "engine/assets/Assets.h"
#include "engine/io/Application.h"

namespace GameLauncher {
namespace {

constexpr int AssetsPerFrame = 10;

void OnMemoryUsageChanged(MemoryUsage usage) {
    auto games = Launcher::Model<GameInfoModel>();
    // The packages are found by way of the games' list, so without the model there is nothing to
    // do.
    if (usage < MemoryUsage::Medium || !games) return;
    for (auto& game : games->GetAllGameInfos())
        if (auto package = Assets::FindPackage(game.PckageName)) Forget(package->UnloadUnused(AssetsPerFrame));
}

} // namespace

void MemoryUsageChanged::Start() { Keep(Application::MemoryUsageChanged().Subscribe(OnMemoryUsageChanged)); }

} // namespace GameLauncher
