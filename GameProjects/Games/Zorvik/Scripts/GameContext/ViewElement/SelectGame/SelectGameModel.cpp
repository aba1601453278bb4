/*
 * Keeps the last reply about the levels and finds out which level it has newly opened. UpdateData
 * compares each level with what earlier replies said, and the getters join the stored reply with
 * the config tables. The screen's status is not kept here but asked of SeatModel on each call.
 */
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "foundation/Log.h"
#include "framework/mvs/BaseContext.h"
#include <utility>

namespace Zorvik {

ESelectGameStatus SelectGameModel::Status() const { return Context()->GetModel<SeatModel>()->ScreenStatus(); }

std::optional<GameModeLevelData> SelectGameModel::GetLevelData(const std::string& levelId) const {
    for (auto& level : LevelsState())
        if (level.levelId == levelId) return level;
    // Before the first reply a miss is expected and not logged.
    if (_hasData) Log::Error("查找关卡状态数据失败, levelId:" + levelId);
    return std::nullopt;
}

std::vector<const LevelConfigData*> SelectGameModel::GetLevelConfigDataList() const {
    std::vector<const LevelConfigData*> shown;
    auto& levels = Context()->GetModel<Tables>()->TbLevelConfig;
    // Through the key, so that one level has one address.
    for (auto& level : levels.DataList())
        if (level.IsShow != "0") shown.push_back(&levels.Get(level.LevelID));
    return shown;
}

const BossConfigData* SelectGameModel::GetBossConfigByLevelConfig(const LevelConfigData& level) const {
    return Context()->GetModel<Tables>()->TbBossConfig.GetOrDefault(level.BOSSID);
}

void SelectGameModel::UpdateData(const GetHomeResponseData& responseData) {
    // Going through null makes the final Set a change even if the same level opens twice running.
    _unlockedLevel.Set(nullptr);
    const LevelConfigData* opened = nullptr;
    for (auto& level : responseData.levels) {
        // A level never seen starts as false, so one that first appears already open in a later
        // reply counts as just opened.
        bool wasUnlocked = std::exchange(_wasUnlocked[level.levelId], level.IsUnlocked());
        if (_hasData && !wasUnlocked && level.IsUnlocked())
            opened = Context()->GetModel<Tables>()->TbLevelConfig.GetOrDefault(level.levelId);
    }
    _unlockedLevel.Set(opened);
    _responseData = responseData;
    _hasData = true;
}

} // namespace Zorvik
