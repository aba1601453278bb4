#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/assets/AssetHandle.h"
#include "framework/mvs/BaseCommand.h"

namespace Zorvik {

// Loads the Template of a boss at a stage, which is brought into 1..4; else the one that serves all its stages.
// The handle is false when there is neither, which is logged, and for an empty name.
class LoadBossSkeletonCommand : public BaseCommandResult<AssetHandle, std::string, int> {
public:
    // "boss_baron_stage2"
    static std::string GetBossSkeletonName(const std::string& name, int stage);

private:
    AssetHandle ExecuteCore(std::string bossSkeletonName, int bossStage) override;
};

} // namespace Zorvik
