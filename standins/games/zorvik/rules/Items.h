#pragma once
#include "engine/core/Enum.h"
#include "engine/core/Fields.h"
#include "standins/StandInsModule.h"
#include <array>

namespace StandIns::CatBand {

// Cards and items are named and numbered as on the wire.
ENUM(CardKind, none, sing, challenge, songquiz, singer)
ENUM(ItemType, driedFish, kd, cat, cardOutfit, hammer, eraser, marrowbeckGuide, marrowbeckSwap)

inline constexpr std::array CardKinds{CardKind::sing, CardKind::challenge, CardKind::songquiz, CardKind::singer};

// The game knows the props by these numbers.
enum PropId { GuideVocal = 10002, Swap = 10003, Hammer = 10007, Eraser = 10008 };

struct Prop {
    PropId id;
    ItemType type;
    // On the picture server.
    const char* picture;
    const char *english, *chinese, *englishUse, *chineseUse;
};

inline constexpr Prop Props[] = {
    {GuideVocal, ItemType::marrowbeckGuide, "prop_guide", "Guide vocal", "导唱",
     "Plays the song to you before you sing it.", "开唱前，先为你示范一遍这段歌。"},
    {Swap, ItemType::marrowbeckSwap, "prop_swap", "Swap", "换牌", "Turns the card in your hand into another kind.",
     "把你的手牌换成另一种卡牌。"},
    {Hammer, ItemType::hammer, "prop_hammer", "Hammer", "锤子", "Knocks one card on the table into another kind.",
     "把桌面上的一张卡牌敲成另一种。"},
    {Eraser, ItemType::eraser, "prop_eraser", "Eraser", "橡皮", "Rubs out all cards of one kind and deals new ones.",
     "擦掉桌面上同一种的所有卡牌，重新发牌。"},
};

// Null for any other id.
inline const Prop* FindProp(int64_t id) {
    for (auto& prop : Props)
        if (prop.id == id) return &prop;
    return nullptr;
}

// What somebody wears, as the team room and the fight are told.
struct Outfits {
    struct Card {
        CardKind cardType = CardKind::none;
        std::string outfitId;
        // In per cent.
        int bonus = 0;
        FIELDS(cardType, outfitId, bonus)
    };

    std::string catId;
    // In the order of CardKinds.
    std::vector<Card> cards;
    FIELDS(catId, cards)

    int Bonus(CardKind kind) const { return cards.at(int(kind) - 1).bonus; }
};

} // namespace StandIns::CatBand
