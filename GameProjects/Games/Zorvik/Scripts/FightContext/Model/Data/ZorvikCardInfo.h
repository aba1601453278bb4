#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMRecords.h"
#include "engine/core/Color.h"

namespace Zorvik {

struct GameStageConfigData;

// A card as the screens show it. All cards, the partner's too, wear the own player's outfit for their type.
struct ZorvikCardInfo {
    // An empty cell.
    ZorvikCardInfo() = default;
    ZorvikCardInfo(IM_CardInfo cardInfo, int cardPos);

    std::string CardName;
    Color CardNameColor = Color::Rgb(0);
    // Without regard to a moon; ZorvikFightModel::GetCardDesc has that.
    std::string CardDesc;
    // The sprites of its face on the table, and seen from near.
    std::string ResourcesCard, ResourcesDetail;
    // Its slot on the table, 1 to 9 row by row; 0 in a hand.
    int CardPos = 0;
    IM_CardInfo CardInfo;
    FIELDS(CardName, CardDesc, ResourcesCard, ResourcesDetail, CardPos, CardInfo)

    int CardId() const { return CardInfo.cardId; }
    ZorvikCardType CardType() const { return CardInfo.cardType; }

    // What the challenge of that type asks for under that moon, which may be null. Empty for no type.
    static std::string Describe(ZorvikCardType cardType, const GameStageConfigData* moon);
};

} // namespace Zorvik
