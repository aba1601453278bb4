/*
 * Finds a boss's Template by asset name, built from the boss and its stage: the exact stage is
 * tried first, then the name that covers all stages.
 */
#include "Zorvik/Scripts/Skeleton/LoadBossSkeletonCommand.h"
#include "Zorvik/Scripts/Skeleton/BossControl.h"
#include "engine/assets/Assets.h"
#include "engine/scene/Template.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Zorvik {

std::string LoadBossSkeletonCommand::GetBossSkeletonName(const std::string& name, int stage) {
    return Format("boss_{}_{}", name, EBossStageType(stage));
}

AssetHandle LoadBossSkeletonCommand::ExecuteCore(std::string bossSkeletonName, int bossStage) {
    if (bossSkeletonName.empty()) return {};
    int stage = std::clamp(bossStage, int(EBossStageType::stage1), int(EBossStageType::stage4));
    // Stage 7 has become stage4 by now; when that asset is absent, the stage_all name is tried
    // before the error is logged.
    for (int tried : {stage, int(EBossStageType::stage_all)}) {
        auto location = GetBossSkeletonName(bossSkeletonName, tried);
        if (Assets::Contains(location, typeid(Template))) return Assets::Load<Template>(location);
    }
    Log::Error(this, "No asset found for boss:", bossSkeletonName, "stage:", stage);
    return {};
}

} // namespace Zorvik
