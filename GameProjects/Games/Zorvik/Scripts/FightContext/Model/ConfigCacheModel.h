#pragma once
#include "Zorvik/Scripts/Config/LevelRows.h"
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikFightDefine.h"
#include "engine/core/OrderedMap.h"
#include "framework/mvs/ContextItem.h"
#include <map>

namespace Zorvik {

// The bosses' stages and the moons by their groups, as the tables had them when the fight began.
class ConfigCacheModel : public BaseModel {
public:
    // The running fight's.
    static Held<ConfigCacheModel> Ins();

    // Null when there is none.
    const BossStageConfigData* GetBossStageConfig(const std::string& groupBossStageId, int stage) const;
    const GameStageConfigData* GetGameStageConfig(ZorvikGameStageType gameStageType,
                                                  const std::string& groupGameStageId) const;
    // The HP of all stages before that one.
    int64_t GetBossStageBaseDeductedBlood(const std::string& groupBossStageId, int stage) const;
    int GetBossShowTotalStage(const std::string& groupBossStageId) const;

private:
    using BossStages = OrderedMap<int, const BossStageConfigData*>;

    void OnStart() override;
    void OnDestroy() override;
    const BossStages& StagesOf(const std::string& groupBossStageId) const;

    std::map<std::string, BossStages> _bossStages;
    std::map<std::pair<std::string, ZorvikGameStageType>, const GameStageConfigData*> _gameStages;
};

} // namespace Zorvik
