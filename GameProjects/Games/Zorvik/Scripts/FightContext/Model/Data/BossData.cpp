/*
 * Keeps a boss's lost HP and finds the stage which that loss has reached. Server states enter
 * through SetInfo and local blows through BossDeductHp; both write TotalDeductedHp, from which the
 * HP left is computed. SetInfo must run before damage is taken or a next stage is asked for, since
 * these read the stage row that it sets. The rows are held by pointer, so the tables must outlive
 * this object.
 */
#include "Zorvik/Scripts/FightContext/Model/Data/BossData.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/Model/ConfigCacheModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include <limits>

namespace Zorvik {

BossData::BossData(const LevelData& levelData)
    : BaseDamage(levelData.BossBaseDamage()),
      MaxHp(levelData.IsEndless() ? std::numeric_limits<int64_t>::max() : levelData.BossMaxHp()),
      _isEndless(levelData.IsEndless()) {
    SetConfig(levelData.BossId());
}

BossData& BossData::SetConfig(const std::string& bossId) {
    if (auto* row = Game::Model<Tables>()->TbBossConfig.GetOrDefault(bossId))
        _configData = row;
    else
        ZorvikFightLog::Error("BossId未找到！bossId：" + bossId);
    return *this;
}

// The stage is entered before any repeats are counted, because the count starts from that stage's
// base. On an endless level with a last bar of 100 HP, a base of 300 and 450 lost, one repeat
// moves the base to 400 and leaves 50.
BossData& BossData::SetInfo(int64_t deductedHpTotal, const std::string& stageId) {
    TotalDeductedHp = std::clamp<int64_t>(deductedHpTotal, 0, MostDamage);
    auto* row = Game::Model<Tables>()->TbBossStageConfig.GetOrDefault(stageId);
    if (!row) throw Error("Boss的stageId未找到！stageId：" + stageId);
    EnterStage(*row);
    BossMaxStageNum = ConfigCacheModel::Ins()->GetBossShowTotalStage(row->GroupBossStageID);
    // The server has only one id for all the repeats of the last stage.
    if (_isEndless && !NextStageConfig()) LeaveSpentStages();
    return *this;
}

const BossConfigData& BossData::ConfigData() const {
    if (!_configData) ThrowMissing(typeid(_configData));
    return *_configData;
}

const BossStageConfigData& BossData::StageConfigData() const {
    if (!_stageConfigData) ThrowMissing(typeid(_stageConfigData));
    return *_stageConfigData;
}

std::string BossData::BossName() const { return Game::Text(ConfigData().BossName); }

std::string BossData::GetNextStageBloodColor() const {
    auto* next = NextStageConfig();
    return next ? next->HPColor : "";
}

// With stages of 100 and 200 HP, a first blow of 120 ends stage 1 and leaves 180 in stage 2; the
// answer is 1, as the stage is noted before the move.
int BossData::BossDeductHp(int64_t bossDeductHp) {
    int stageHit = Stage();
    // The blow is limited before it is added, so a negative one counts as 0 and the sum can't
    // overflow.
    TotalDeductedHp = std::min(TotalDeductedHp + std::clamp<int64_t>(bossDeductHp, 0, MostDamage), MostDamage);
    LeaveSpentStages();
    return stageHit;
}

void BossData::LeaveSpentStages() {
    while (StageCurrentHp() < 1 && LevelUpStage()) {
    }
}

bool BossData::LevelUpStage() {
    if (!IsCanLevelUpStage()) return false;
    if (auto* next = NextStageConfig()) {
        EnterStage(*next);
        return true;
    }
    if (_isEndless) return RepeatLastStage();
    ZorvikFightLog::Error(
        Format("[Boss本地升阶段日志] 未找到升阶后的阶段配置，m_stageConfigData.GroupBossStageID：{0}  Stage：{1}",
               StageConfigData().GroupBossStageID, Stage() + 1));
    return false;
}

const BossStageConfigData* BossData::NextStageConfig() const {
    return ConfigCacheModel::Ins()->GetBossStageConfig(StageConfigData().GroupBossStageID, Stage() + 1);
}

void BossData::EnterStage(const BossStageConfigData& stage) {
    _stageConfigData = &stage;
    BossStageBaseDeductedHp =
        ConfigCacheModel::Ins()->GetBossStageBaseDeductedBlood(stage.GroupBossStageID, stage.BOOSStage);
    // Resets the count to the table's number, from which RepeatLastStage counts on.
    if (_isEndless) EndlessStage = stage.BOOSStage;
}

bool BossData::RepeatLastStage() {
    // A bar without HP would leave the base where it is, and the loop in LeaveSpentStages would
    // never end.
    if (StageHp() < 1 || StageCurrentHp() > 0) return false;
    ++EndlessStage;
    BossStageBaseDeductedHp += StageHp();
    return true;
}

} // namespace Zorvik
