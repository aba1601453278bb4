/*
 * Keeps what the fight knows of one player: cat, outfits, hand, microphone and, for the own
 * player, props. Full records go through SetData, which replaces outfits and props as a whole,
 * while UpdateBasicPlayerInfo takes over presence alone. Outfits and props are cached by type, and
 * the getters look them up there. The props are shared objects, so whoever holds one sees its
 * counts change.
 */
#include "Zorvik/Scripts/FightContext/Model/Data/PlayerData.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "foundation/Log.h"

namespace Zorvik {

namespace {

// Stands in when the server sends no list of props. The counts start at 0, so Use refuses them,
// but the entries exist and UpdatePlayerPropNum can book a purchase on them.
std::vector<IM_PlayerPropInfo> PropsWithoutStock() {
    return {{.prop = {10003, ZorvikPropType::marrowbeckSwap}},
            {.prop = {10007, ZorvikPropType::hammer}},
            {.prop = {10008, ZorvikPropType::eraser}}};
}

// An unknown id is only a warning, as the first cat of the table takes its place. An empty table
// would raise from at().
const CatSkinConfigData& CatOrFirst(const std::string& catId) {
    auto& cats = Game::Model<Tables>()->TbCatSkinConfig;
    if (auto* cat = cats.GetOrDefault(catId)) return *cat;
    Log::Warning("猫咪皮肤Id查找异常，catId：" + catId);
    return cats.DataList().at(0);
}

} // namespace

bool PlayerData::IsSelf() const { return UserId() == Game::UserId(); }

void PlayerData::SetData(const IM_PlayerInfo& playerInfo) {
    // Comes first, because IsSelf below reads the user id from it.
    PlayerInfo = playerInfo;
    IsFirst = playerInfo.isFirst == 1;
    CatConfig = &CatOrFirst(playerInfo.outfits.catId);
    // A record without a list leaves the earlier outfits in place; an empty list clears them. If a
    // card type comes twice, the later entry wins.
    if (playerInfo.outfits.cards) {
        _cardCache.clear();
        for (auto& outfit : *playerInfo.outfits.cards) _cardCache[outfit.cardType] = outfit;
    }
    if (IsSelf()) SetProps(playerInfo.props.value_or(PropsWithoutStock()));
}

// A prop that stays keeps its icon and texts, so that a snapshot does not blank them until the host answers again.
void PlayerData::SetProps(const std::vector<IM_PlayerPropInfo>& props) {
    auto before = std::exchange(_propCache, {});
    // The index yields an empty handle for a type that was not held before, and StoreProp then
    // makes a new object. Types missing from the new list are dropped.
    for (auto& propInfo : props) StoreProp(propInfo, before[propInfo.prop.type]);
}

void PlayerData::StoreProp(const IM_PlayerPropInfo& propInfo, Held<PropData> reused) {
    auto& prop = _propCache[propInfo.prop.type] = reused ? reused : Held(std::make_shared<PropData>());
    // Not awaited: type and counts are set before SetInfo first waits, and only icon and texts
    // follow later.
    Forget(prop->SetInfo(propInfo));
}

void PlayerData::SetData(const IM_BasicPlayerInfo& playerInfo) {
    BasicPlayerInfo = playerInfo;
    IsVoiceOpen = playerInfo.voiceStatus == 1;
    UpdateCard(playerInfo.card);
}

void PlayerData::UpdateBasicPlayerInfo(const IM_PlayerInfo& playerInfo) {
    SetPresence(playerInfo.user.userId, playerInfo.state, playerInfo.voiceStatus);
}

void PlayerData::UpdateBasicPlayerInfo(const IM_BasicPlayerInfo& playerInfo) {
    SetPresence(playerInfo.userId, playerInfo.state, playerInfo.voiceStatus);
}

void PlayerData::SetPresence(int64_t userId, IM_StateType state, int voiceStatus) {
    // The id compared is that of the last basic record, so an entry of the other player in the
    // same message is passed over.
    if (userId != BasicPlayerInfo.userId) return;
    BasicPlayerInfo.state = state;
    BasicPlayerInfo.voiceStatus = voiceStatus;
    // The hand is written back from CurrentCard, and a card in the incoming entry is ignored, so
    // that the record agrees with the hand held here.
    BasicPlayerInfo.card = CurrentCard ? std::optional(CurrentCard->CardInfo) : std::nullopt;
    IsVoiceOpen = voiceStatus == 1;
}

// A card with the id already held leaves CurrentCard as it is, which spares building its texts and
// sprites again. A new one gets position 0, as it lies in no slot of the table.
void PlayerData::UpdateCard(std::optional<IM_CardInfo> card) {
    if (!card)
        CurrentCard.reset();
    else if (!CurrentCard || CurrentCard->CardId() != card->cardId)
        CurrentCard = ZorvikCardInfo(*card, 0);
}

// The base is 100 both for a type without a rule of its own and for a rule that the table lacks.
int PlayerData::GetCardBaseDamage(ZorvikCardType cardType) {
    constexpr int Default = 100;
    auto rule = [](const char* id) { return int(Game::Model<Tables>()->TbGlobalConfig.ValueOr(id, Default)); };
    switch (cardType) {
    case ZorvikCardType::sing: return rule("G_040");
    case ZorvikCardType::challenge: return rule("G_041");
    case ZorvikCardType::songquiz: return rule("G_042");
    case ZorvikCardType::singer: return rule("G_043");
    default: return Default;
    }
}

std::optional<IM_OutfitCardInfo> PlayerData::GetOutfitCardInfo(ZorvikCardType cardType) const {
    auto found = _cardCache.find(cardType);
    return found == _cardCache.end() ? std::nullopt : std::optional(found->second);
}

int PlayerData::GetCardDamageBonus(ZorvikCardType cardType) const {
    auto outfit = GetOutfitCardInfo(cardType);
    return outfit ? outfit->bonus : 0;
}

// An empty outfit id gives null silently, an unknown one is logged as well. ZorvikCardInfo falls
// back to the default sprites on null.
const CardSkinConfigData* PlayerData::GetCardSkinConfigData(ZorvikCardType cardType) const {
    auto outfit = GetOutfitCardInfo(cardType);
    if (!outfit || outfit->outfitId.empty()) return nullptr;
    auto* row = Game::Model<Tables>()->TbCardSkinConfig.GetOrDefault(outfit->outfitId);
    if (!row) ZorvikFightLog::Error("卡牌皮肤Id查找异常，outfitId：" + outfit->outfitId);
    return row;
}

Held<PropData> PlayerData::GetPropData(ZorvikPropType propType) const {
    auto found = _propCache.find(propType);
    return found == _propCache.end() ? nullptr : found->second;
}

bool PlayerData::UpdatePlayerPropNum(const ProductData& productData) {
    // An item that matches no prop type is nothing unusual and is passed over in silence; a known
    // prop that this player does not hold is logged.
    auto propType = PropData::PropTypeOf(productData.itemType);
    if (!propType) return false;
    auto prop = GetPropData(*propType);
    if (!prop) {
        ZorvikFightLog::Error("未找到道具类型，propType: " + EnumName(*propType));
        return false;
    }
    // The total replaces the stock and is not added to it: with 2 in stock and a total of 5, the
    // stock becomes 5. The used counts stay.
    prop->UpdateAvailableNum(productData.totalNumber);
    return true;
}

// The guide is not among the props without stock, so it may turn up here for the first time and is
// then stored as new. One already held only has its three counts replaced.
void PlayerData::UpdatePlayerGuidePropInfo(const IM_PlayerPropInfo& guideProp) {
    if (auto prop = GetPropData(guideProp.prop.type))
        prop->UpdateAvailableNum(guideProp);
    else
        StoreProp(guideProp);
}

void PlayerData::RoundResetPropUseNum() {
    for (auto& [type, prop] : _propCache) prop->RoundReset();
}

} // namespace Zorvik
