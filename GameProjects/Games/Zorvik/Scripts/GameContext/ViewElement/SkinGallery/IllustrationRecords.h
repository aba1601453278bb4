#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Enum.h"
#include "engine/core/Fields.h"

namespace Zorvik {

// The gallery shows all skins; dressing up in the team's room, only those owned.
ENUM(EnumSkinViewType, Gallery, DressUp)

struct IllustrationCard {
    // The name of a ZorvikCardType.
    std::string cardType;
    std::string outfitId;
    int bonus = 0;
    FIELDS(cardType, outfitId, bonus)
};

// What the player wears.
struct IllustrationOutfits {
    std::string catId;
    std::vector<IllustrationCard> cards;
    FIELDS(catId, cards)
};

// A skin that the player owns.
struct IllustrationItem {
    // A CatID or an OutfitID.
    std::string id;
    int decorationId = 0;
    // "have" or "using".
    std::string status;
    int isNew = 0;
    int64_t expireTime = 0;
    FIELDS(id, decorationId, status, isNew, expireTime)
};

struct GetIllustrationsResponseData {
    IllustrationOutfits outfits;
    std::string type;
    std::vector<IllustrationItem> illustrations;
    FIELDS(outfits, type, illustrations)
};

} // namespace Zorvik
