#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/PropData.h"
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikCardInfo.h"
#include <map>

namespace Zorvik {

struct CardSkinConfigData;
struct CatSkinConfigData;

// One of the two players of a fight.
class PlayerData {
public:
    explicit PlayerData(const IM_PlayerInfo& playerInfo) { SetData(playerInfo); }

    // Moves first in every round.
    bool IsFirst = false;
    bool IsVoiceOpen = false;
    // The hand.
    std::optional<ZorvikCardInfo> CurrentCard;
    // Never null: the table's first cat stands in for an unknown one.
    const CatSkinConfigData* CatConfig = nullptr;
    // As of the game's start or the last snapshot, and as of the last message.
    IM_PlayerInfo PlayerInfo;
    IM_BasicPlayerInfo BasicPlayerInfo;

    const Kesto::Kit::DataStruct::User& User() const { return PlayerInfo.user; }
    int64_t UserId() const { return PlayerInfo.user.userId; }
    bool IsSelf() const;

    // Cat, outfits and, for the own player, the props.
    void SetData(const IM_PlayerInfo& playerInfo);
    // State, microphone and hand.
    void SetData(const IM_BasicPlayerInfo& playerInfo);
    // Only state and microphone, and only from this player's entry.
    void UpdateBasicPlayerInfo(const IM_PlayerInfo& playerInfo);
    void UpdateBasicPlayerInfo(const IM_BasicPlayerInfo& playerInfo);
    // None empties the hand.
    void UpdateCard(std::optional<IM_CardInfo> card);

    static int GetCardBaseDamage(ZorvikCardType cardType);
    // Per cent.
    int GetCardDamageBonus(ZorvikCardType cardType) const;
    std::optional<IM_OutfitCardInfo> GetOutfitCardInfo(ZorvikCardType cardType) const;
    // Null for cards that wear no outfit.
    const CardSkinConfigData* GetCardSkinConfigData(ZorvikCardType cardType) const;

    // Empty for a prop that the player was not given, and for all of the partner's.
    Held<PropData> GetPropData(ZorvikPropType propType) const;
    // The stock after a purchase. False for an item that is none of the player's props.
    bool UpdatePlayerPropNum(const ProductData& productData);
    void UpdatePlayerGuidePropInfo(const IM_PlayerPropInfo& guideProp);
    void RoundResetPropUseNum();

private:
    void SetProps(const std::vector<IM_PlayerPropInfo>& props);
    void StoreProp(const IM_PlayerPropInfo& propInfo, Held<PropData> reused = {});
    void SetPresence(int64_t userId, IM_StateType state, int voiceStatus);

    std::map<ZorvikCardType, IM_OutfitCardInfo> _cardCache;
    std::map<ZorvikPropType, Held<PropData>> _propCache;
};

} // namespace Zorvik
