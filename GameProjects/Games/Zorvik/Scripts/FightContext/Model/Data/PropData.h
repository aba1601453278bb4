#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMRecords.h"
#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/PropResInfo.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopRecords.h"
#include "engine/tasks/Task.h"

namespace Zorvik {

// One of the own player's props.
class PropData : public Shared {
public:
    // Takes type and counts inside the call; ends when the host has told icon and texts, which are empty until then.
    Task<> SetInfo(IM_PlayerPropInfo propInfo);

    ZorvikItemType ItemType() const { return _itemType; }
    int PropId() const { return _propInfo.prop.propId; }
    ZorvikPropType PropType() const { return _propInfo.prop.type; }
    // A URL.
    const std::string& Icon() const { return _resInfo.icon; }
    const std::string& Name() const { return _resInfo.name; }
    const std::string& Desc() const { return _resInfo.desc; }

    // In stock, used in this fight, and used in this round.
    int AvailableNum() const { return _propInfo.availableNum; }
    int UsedNum() const { return _propInfo.usedNum; }
    int CurrentRoundUsedNum() const { return _propInfo.currentRoundUsedNum; }
    bool IsNumNotAvailable() const { return AvailableNum() < 1; }
    // Whether the level's limit is reached.
    bool IsMaxNumOfPlay() const;
    bool IsMaxNumOfRound() const;

    // Counts one use; false when none is in stock.
    bool Use();
    void RoundReset() { _propInfo.currentRoundUsedNum = 0; }
    void UpdateAvailableNum(int num) { _propInfo.availableNum = num; }
    // All three counts.
    void UpdateAvailableNum(const IM_PlayerPropInfo& propInfo);

    // None for an item that a fight has no count of.
    static std::optional<ZorvikPropType> PropTypeOf(ZorvikItemType itemType);

private:
    ZorvikItemType _itemType{};
    IM_PlayerPropInfo _propInfo;
    PropResInfo _resInfo;
};

} // namespace Zorvik
