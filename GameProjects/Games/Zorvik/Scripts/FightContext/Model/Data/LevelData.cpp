/*
 * Finds the table row of a level by its id and answers from it how often each prop may be used.
 * The row is kept as a pointer, and the getters of the header read through it by way of
 * ConfigData, which raises while no row has been found.
 */
#include "Zorvik/Scripts/FightContext/Model/Data/LevelData.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "Zorvik/Scripts/GameContext/Game.h"

namespace Zorvik {

LevelData& LevelData::SetConfig(const std::string& levelId) {
    auto* row = Game::Model<Tables>()->TbLevelConfig.GetOrDefault(levelId);
    if (!row) {
        ZorvikFightLog::Error("关卡Id未找到！levelId：" + levelId);
        return *this;
    }
    _configData = row;
    if (auto mode = ParseEnum<ZorvikDefines::EnumLevelMoodType>(row->LevelMood, Case::Ignore))
        LevelMode = *mode;
    else
        ZorvikFightLog::Error("无法解析的关卡模式！mode：" + row->LevelMood);
    return *this;
}

const LevelConfigData& LevelData::ConfigData() const {
    if (!_configData) ThrowMissing(typeid(_configData));
    return *_configData;
}

LevelData::PropLimits LevelData::Limits(ZorvikPropType propType) const {
    // The table gives the round's limit first and the fight's second, so a list of 2 and 5 becomes
    // round 2 and play 5. A shorter list raises from at().
    auto both = [](const std::vector<int>& limits) { return PropLimits{limits.at(0), limits.at(1)}; };
    switch (propType) {
    case ZorvikPropType::hammer: return both(ConfigData().LimitMallet);
    case ZorvikPropType::eraser: return both(ConfigData().LimitEraser);
    case ZorvikPropType::marrowbeckSwap: return both(ConfigData().LimitSwap);
    case ZorvikPropType::marrowbeckGuide: return {.play = ConfigData().LimitGuide};
    default: return {};
    }
}

} // namespace Zorvik
