#include "GameProjects/Games/Zorvik/Scripts/GameContext/UnloadUnusedAssets.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "engine/assets/Assets.h"
#include "engine/tasks/Wait.h"

namespace Zorvik {

namespace {

Task<> UnloadUnusedSoon() {
    // Each may hold pictures of those after it.
    std::array packages{Assets::DefaultPackage(), Assets::FindPackage(Assets::CommonPackage),
                        Assets::FindPackage(Assets::BuiltinPackage)};
    co_await Wait::Frames(2, Band::Token());
    for (auto& package : packages)
        if (package) co_await package->UnloadUnused();
}

} // namespace

void UnloadUnusedAssets() { Forget(UnloadUnusedSoon()); }

} // namespace Zorvik
