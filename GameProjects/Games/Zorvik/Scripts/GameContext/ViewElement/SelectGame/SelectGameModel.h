#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/LevelStates.h"
#include "engine/core/Property.h"
#include "framework/mvs/ContextItem.h"
#include <map>

namespace Zorvik {

struct BossConfigData;
struct LevelConfigData;

ENUM(ESelectGameStatus, SelectLevel, TeamUp, Match)

// Which levels are open.
class SelectGameModel : public BaseModel {
public:
    using EStatus = ESelectGameStatus;

    // What the select screen is for now: that is where the player sits.
    EStatus Status() const;
    // The level that the last reply has opened, or null; of several the last. The game's first reply opens none.
    const Property<const LevelConfigData*>& IsOpenUnlockLevelPopup() const { return _unlockedLevel; }
    EDailyFirstClean DailyFirstClean() const { return _responseData.dailyFirstClean; }
    const std::vector<GameModeLevelData>& LevelsState() const { return _responseData.levels; }
    // None, and logged, for a level that the last reply lacks.
    std::optional<GameModeLevelData> GetLevelData(const std::string& levelId) const;

    // The levels that are shown, in the table's order.
    std::vector<const LevelConfigData*> GetLevelConfigDataList() const;
    // Null when the table lacks it.
    const BossConfigData* GetBossConfigByLevelConfig(const LevelConfigData& level) const;

    // An opened level is announced before the other members change.
    void UpdateData(const GetHomeResponseData& responseData);

private:
    Property<const LevelConfigData*> _unlockedLevel;
    GetHomeResponseData _responseData;
    std::map<std::string, bool> _wasUnlocked;
    bool _hasData = false;
};

} // namespace Zorvik
