#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/LevelData.h"

namespace Zorvik {

// The boss of a fight. Its HP is a row of stages, each a bar of its own; on an endless level the last one repeats.
class BossData {
public:
    // No team does more. What a broken message claims beyond it would overflow, or take stage after stage for ever.
    static constexpr int64_t MostDamage = 1'000'000'000;

    explicit BossData(const LevelData& levelData);
    // An unknown boss is logged and changes nothing.
    BossData& SetConfig(const std::string& bossId);
    // The server's state. Raises an Error for an unknown stage.
    BossData& SetInfo(int64_t deductedHpTotal, const std::string& stageId);

    int BaseDamage = 0;
    // The largest number there is on an endless level.
    int64_t MaxHp = 0;
    int64_t TotalDeductedHp = 0;
    int EndlessStage = 0;
    // The TotalDeductedHp at which the present stage began.
    int64_t BossStageBaseDeductedHp = 0;
    int BossMaxStageNum = 0;

    // What the tables say of the boss. Raises MissingReference for an unknown one, and before the first SetInfo.
    const BossConfigData& ConfigData() const;
    const BossStageConfigData& StageConfigData() const;
    const std::string& Id() const { return ConfigData().BossID; }
    std::string BossName() const;

    // Below 0 after a blow that was more than enough, as is StageCurrentHp.
    int64_t CurrentHp() const { return MaxHp - TotalDeductedHp; }
    // From 1.
    int Stage() const { return _isEndless ? EndlessStage : StageConfigData().BOOSStage; }
    int64_t StageHp() const { return StageConfigData().StageBlood; }
    int64_t StageCurrentHp() const { return BossStageBaseDeductedHp + StageHp() - TotalDeductedHp; }
    // The present one included.
    int BossLeaveStageNum() const { return BossMaxStageNum - Stage() + 1; }
    bool IsCanLevelUpStage() const { return _isEndless || Stage() < BossMaxStageNum; }
    // "#RRGGBB"; empty when the table has no further stage.
    std::string GetNextStageBloodColor() const;

    // Takes damage ahead of the server's next message, and moves through the stages that it uses up.
    // Answers the stage that it hit: the boss has moved on if that is no longer its Stage.
    int BossDeductHp(int64_t bossDeductHp);
    // One stage on, if there is one.
    bool LevelUpStage();

private:
    const BossStageConfigData* NextStageConfig() const;
    void EnterStage(const BossStageConfigData& stage);
    bool RepeatLastStage();
    void LeaveSpentStages();

    bool _isEndless;
    const BossConfigData* _configData = nullptr;
    const BossStageConfigData* _stageConfigData = nullptr;
};

} // namespace Zorvik
