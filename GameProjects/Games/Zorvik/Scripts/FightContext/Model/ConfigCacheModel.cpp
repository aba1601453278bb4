/*
 * Indexes the rows of two config tables when the fight starts, so that stages are found by group
 * and number, or by group and type, without a search through the table. The maps hold pointers to
 * the rows of Tables, which must therefore outlive them. An unknown group gives an empty result,
 * not an error.
 */
#include "Zorvik/Scripts/FightContext/Model/ConfigCacheModel.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "foundation/Log.h"

namespace Zorvik {

Held<ConfigCacheModel> ConfigCacheModel::Ins() { return Fight::Model<ConfigCacheModel>(); }

void ConfigCacheModel::OnStart() {
    auto tables = Game::Model<Tables>();
    // The group is created at its first row. A stage number that occurs twice in a group is
    // logged.
    for (auto& row : tables->TbBossStageConfig.DataList())
        if (!_bossStages[row.GroupBossStageID].Add(row.BOOSStage, &row))
            Log::Error(Format("存在重复的boss阶段  GroupBossStageID: {0} BOOSStage: {1}", row.GroupBossStageID,
                              row.BOOSStage));
    for (auto& row : tables->TbGameStageConfig.DataList())
        if (auto type = ParseEnum<ZorvikGameStageType>(row.GameStageType))
            _gameStages.try_emplace({row.GroupGameStageID, *type}, &row);
}

void ConfigCacheModel::OnDestroy() {
    _bossStages.clear();
    _gameStages.clear();
}

const ConfigCacheModel::BossStages& ConfigCacheModel::StagesOf(const std::string& groupBossStageId) const {
    // Static, so the returned reference stays valid.
    static const BossStages none;
    auto found = _bossStages.find(groupBossStageId);
    return found == _bossStages.end() ? none : found->second;
}

const BossStageConfigData* ConfigCacheModel::GetBossStageConfig(const std::string& groupBossStageId, int stage) const {
    return StagesOf(groupBossStageId).ValueOr(stage);
}

int64_t ConfigCacheModel::GetBossStageBaseDeductedBlood(const std::string& groupBossStageId, int stage) const {
    int64_t blood = 0;
    // Adds up the stages below the given one. With 100, 200 and 300 for stages 1 to 3, stage 3
    // gives 300 and stage 1 gives 0.
    for (auto& [number, row] : StagesOf(groupBossStageId))
        if (number < stage) blood += row->StageBlood;
    return blood;
}

int ConfigCacheModel::GetBossShowTotalStage(const std::string& groupBossStageId) const {
    return int(StagesOf(groupBossStageId).size());
}

const GameStageConfigData* ConfigCacheModel::GetGameStageConfig(ZorvikGameStageType gameStageType,
                                                                const std::string& groupGameStageId) const {
    auto found = _gameStages.find({groupGameStageId, gameStageType});
    // Null when the group has no such type, so callers have to check.
    return found == _gameStages.end() ? nullptr : found->second;
}

} // namespace Zorvik
