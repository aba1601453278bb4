/*
 * Keeps the chosen level and its boss in step by looking both up in the config tables before
 * either property is set.
 */
#include "Zorvik/Scripts/FightContext/Model/ZorvikRoomModel.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "foundation/Log.h"

namespace Zorvik {

bool ZorvikRoomModel::SetSelectLevelId(const std::string& levelId) {
    auto tables = Game::Model<Tables>();
    auto* level = tables->TbLevelConfig.GetOrDefault(levelId);
    if (!level) {
        Log::Error("没有找到对应的关卡配置， levelId：" + levelId);
        return false;
    }
    if (!tables->TbBossConfig.GetOrDefault(level->BOSSID)) {
        Log::Error("没有找到对应的Boss配置， bossId：" + level->BOSSID);
        return false;
    }
    // Both lookups come first, so a refused id leaves the earlier level and boss as they were.
    SelectLevelId.Set(levelId);
    SelectBossId.Set(level->BOSSID);
    return true;
}

void ZorvikRoomModel::OnDestroy() {
    SelectLevelId.Dispose();
    SelectBossId.Dispose();
}

} // namespace Zorvik
