#pragma once
#include "Zorvik/Scripts/Config/LevelRows.h"
#include "Zorvik/Scripts/FightContext/Model/Data/IMRecords.h"

namespace Zorvik {

// The level of a fight.
class LevelData {
public:
    // As a prop's limit.
    static constexpr int Unlimited = 99999999;

    explicit LevelData(const std::string& levelId) { SetConfig(levelId); }
    // An unknown level is logged and changes nothing.
    LevelData& SetConfig(const std::string& levelId);

    ZorvikDefines::EnumLevelMoodType LevelMode{};
    bool IsEndless() const { return LevelMode == ZorvikDefines::EnumLevelMoodType::endless; }

    // Raises MissingReference, as all below do, when it was made for an unknown level.
    const LevelConfigData& ConfigData() const;
    const std::string& BossId() const { return ConfigData().BOSSID; }
    int BossMaxHp() const { return ConfigData().BossHPMax; }
    int BossBaseDamage() const { return ConfigData().BossDmgBase; }
    int TeamInitHp() const { return ConfigData().TeamHP; }
    int TeamMaxHp() const { return ConfigData().TeamHPMax; }

    int CanReviveCount() const { return ConfigData().RevivalSetting.at(0); }
    // In diamonds.
    int ReviveConsume() const { return ConfigData().RevivalSetting.at(1); }
    int ReviveRecoveryHp() const { return ConfigData().RevivalSetting.at(2); }

    // How often a prop may be used in a round, and in the fight; 0 where the level names no limit.
    int GetMaxNumOfRound(ZorvikPropType propType) const { return Limits(propType).round; }
    int GetMaxNumOfPlay(ZorvikPropType propType) const { return Limits(propType).play; }

private:
    struct PropLimits {
        int round = 0, play = 0;
    };
    PropLimits Limits(ZorvikPropType propType) const;

    const LevelConfigData* _configData = nullptr;
};

} // namespace Zorvik
