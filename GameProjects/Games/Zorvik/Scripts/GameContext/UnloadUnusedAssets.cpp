#include "GameProjects/Games/Zorvik/Scripts/GameContext/UnloadUnusedAssets.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "engine/assets/Assets.h"
#include "engine/tasks/Wait.h"

namespace Zorvik {

namespace {

Task<> UnloadUnusedAfter(int frames) {
    // Every sprite counts as one, and a texture goes only after its last.
    constexpr int AssetsPerFrame = 200;
    // Each may hold pictures of those after it.
    std::array packages{Assets::DefaultPackage(), Assets::FindPackage(Assets::CommonPackage),
                        Assets::FindPackage(Assets::BuiltinPackage)};
    co_await Wait::Frames(frames, Band::Token());
    for (auto& package : packages)
        if (package) co_await package->UnloadUnused(AssetsPerFrame);
}

} // namespace

void UnloadUnusedAssets() {
    // When what is being destroyed has gone, and again when the tasks that held it have ended.
    for (int frames : {2, 45}) Forget(UnloadUnusedAfter(frames));
}

} // namespace Zorvik
