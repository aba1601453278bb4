/*
 * Holds the counts of one prop and fetches its icon and texts from the host. SetInfo stores the
 * counts first and then waits for the host if need be, so the counts can be read while the texts
 * are still empty. The limit checks compare these counts with the level of the running fight and
 * therefore need the fight's model and its level.
 */
#include "Zorvik/Scripts/FightContext/Model/Data/PropData.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/GetPropResInfoCommand.h"
#include "engine/core/Format.h"

namespace Zorvik {

namespace {

constexpr std::pair<ZorvikPropType, ZorvikItemType> PropItems[] = {
    {ZorvikPropType::hammer, ZorvikItemType::hammer},
    {ZorvikPropType::eraser, ZorvikItemType::eraser},
    {ZorvikPropType::driedFish, ZorvikItemType::driedFish},
    {ZorvikPropType::marrowbeckGuide, ZorvikItemType::marrowbeckGuide},
    {ZorvikPropType::marrowbeckSwap, ZorvikItemType::marrowbeckSwap},
};

ZorvikItemType ItemOfProp(ZorvikPropType propType) {
    for (auto [prop, item] : PropItems)
        if (prop == propType) return item;
    throw Error(Format("服务器下发了异常的道具类型！{0}", int(propType)));
}

// With a limit of 2 the second use reaches it; a limit of 0 is reached before any use.
bool ReachesPropLimit(int used, int limit) { return limit != LevelData::Unlimited && used >= limit; }

} // namespace

std::optional<ZorvikPropType> PropData::PropTypeOf(ZorvikItemType itemType) {
    for (auto [prop, item] : PropItems)
        if (item == itemType) return prop;
    return {};
}

Task<> PropData::SetInfo(IM_PlayerPropInfo propInfo) {
    _propInfo = propInfo;
    _itemType = ItemOfProp(PropType());
    // Icon and texts that already belong to this prop id are kept, so a repeated snapshot does not
    // ask the host again.
    if (_resInfo.propId == PropId()) co_return;
    // Without an answer the old record stays, and a later SetInfo asks again as long as the ids
    // differ.
    if (auto resInfo = co_await Fight::Command<GetPropResInfoCommand>()->Execute(PropId())) _resInfo = *resInfo;
}

bool PropData::IsMaxNumOfPlay() const {
    return ReachesPropLimit(UsedNum(), ZorvikFightModel::Ins()->LevelData->GetMaxNumOfPlay(PropType()));
}

bool PropData::IsMaxNumOfRound() const {
    return ReachesPropLimit(CurrentRoundUsedNum(), ZorvikFightModel::Ins()->LevelData->GetMaxNumOfRound(PropType()));
}

// Looks at the stock alone; the level's limits are for the caller to check with the two methods
// above. From 1 in stock and none used, one call leads to 0, 1 and 1, and the next returns false.
bool PropData::Use() {
    if (IsNumNotAvailable()) return false;
    --_propInfo.availableNum;
    ++_propInfo.usedNum;
    ++_propInfo.currentRoundUsedNum;
    return true;
}

void PropData::UpdateAvailableNum(const IM_PlayerPropInfo& propInfo) {
    _propInfo.availableNum = propInfo.availableNum;
    _propInfo.usedNum = propInfo.usedNum;
    _propInfo.currentRoundUsedNum = propInfo.currentRoundUsedNum;
}

} // namespace Zorvik
