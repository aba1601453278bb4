/*
 * Turns the server's replies into the lists of cats and outfits, and keeps their worn, new and
 * selected marks in step. A reply is laid over fresh items made from the config tables, cut down
 * for the view and sorted by weight. Later changes work in place on the shared items and do not
 * sort again, so the order stays that of the last reply. Whatever may change a new mark is
 * followed by UpdateRedPoint, which works the dot out from the whole list.
 */
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/SkinGalleryModel.h"
#include "GameLauncher/Common/EnumNamed.h"
#include "GameLauncher/Common/RedPoint/RedPointModel.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/RedPointNodeDefine.h"
#include "foundation/Log.h"
#include "framework/mvs/BaseContext.h"
#include <algorithm>

namespace Zorvik {
namespace {

// Gives null without logging, because a miss may be normal: callers try the cats first and then
// the cards. NoSuchSkin is for when the search is over.
Held<DB_SkinItem> SkinWithId(const SkinGalleryModel::Items& items, const std::string& id) {
    auto found = std::ranges::find(items, id, &DB_SkinItem::ConfigId);
    return found == items.end() ? nullptr : *found;
}

Held<DB_SkinItem> NoSuchSkin(const std::string& id) {
    Log::Error("SkinGalleryModel", "没有从皮肤图鉴中找到对应数据 id:", id);
    return nullptr;
}

std::vector<DB_CardStatus> CardStatusOf(const std::vector<IllustrationCard>& cards) {
    std::vector<DB_CardStatus> status;
    for (auto& card : cards) status.push_back({EnumNamed<ZorvikCardType>(card.cardType), card.outfitId, card.bonus});
    return status;
}

} // namespace

void SkinGalleryModel::UpdateResponseData(EnumSkinViewType skinViewType,
                                          const std::optional<GetIllustrationsResponseData>& cardReply,
                                          const std::optional<GetIllustrationsResponseData>& catReply) {
    using enum EnumIllustrationType;
    // Past this point at least one reply is there, which the choice of outfits below relies on.
    if (!cardReply && !catReply) return;
    // The new state is built in locals, so an Error raised on the way leaves the members
    // untouched. A list without a reply is copied from itself.
    auto cards = cardReply ? ItemsFromReply(card, *cardReply, skinViewType) : _cards;
    auto cats = catReply ? ItemsFromReply(cat, *catReply, skinViewType) : _cats;
    // What is worn comes from one reply. With both there it is the cats', which
    // GetIllustrationsCommand fetches last.
    auto& outfits = (catReply ? catReply : cardReply)->outfits;
    auto cardStatus = CardStatusOf(outfits.cards);

    _cards = std::move(cards);
    _cats = std::move(cats);
    _cardStatus = std::move(cardStatus);
    // After the moves, since the dot is worked out from the member lists.
    if (cardReply) UpdateRedPoint(card);
    if (catReply) UpdateRedPoint(cat);
    // Last, so a listener that reads the model finds the new lists and card status.
    _dressUpCatId.Set(outfits.catId);
}

void SkinGalleryModel::UpdateSetSelected(const Held<DB_SkinItem>& item) {
    // Clears the whole list of that type first, so one item at most is selected in it. The other
    // type keeps its selection.
    for (auto& other : ListOf(item->IllustrationType)) other->SetSelected(false);
    item->SetSelected(true);
    // `all` has no dot of its own; UpdateRedPoint would take it for the cards.
    if (item->IllustrationType != EnumIllustrationType::all) UpdateRedPoint(item->IllustrationType);
}

Held<DB_SkinItem> SkinGalleryModel::GetSelectedSkinItem(EnumIllustrationType tag) const {
    auto& items = ListOf(tag);
    for (auto& item : items)
        if (item->IsSelected) return item;
    // The first item stands in but is not marked as selected. For `all` the list is empty, so that
    // tag ends in the log and null.
    if (!items.empty()) return items.front();
    Log::Error(this, "没有从皮肤图鉴中找到对应的选择状态数据 tagType:", tag);
    return nullptr;
}

void SkinGalleryModel::ClearRedPointByTag(EnumIllustrationType tag) {
    using enum EnumIllustrationType;
    for (auto type : {card, cat}) {
        // With the tag cat the first round is skipped and the second clears the cats; with `all`
        // both rounds run.
        if (tag != type && tag != all) continue;
        for (auto& item : ListOf(type)) item->SetNewState(false);
        UpdateRedPoint(type);
    }
}

int SkinGalleryModel::GetSkinSortWeight(const DB_SkinItem& item) {
    // Lower comes first. Ownership is tested before the status, so a skin that is not owned weighs
    // 2 whatever its status says.
    if (!item.IsUnLocked) return 2;
    return item.Status == EnumEIllustrationStatus::Using ? 0 : 1;
}

// Takes the id of a cat or an outfit. An unknown one is simply not worn, and is not logged.
bool SkinGalleryModel::IsWorn(const std::string& id) const {
    auto isWorn = [&](const Items& items) {
        auto item = SkinWithId(items, id);
        return item && item->Status == EnumEIllustrationStatus::Using;
    };
    return isWorn(_cats) || isWorn(_cards);
}

Held<DB_SkinItem> SkinGalleryModel::UpdateUseSkin(const std::string& id) {
    using enum EnumEIllustrationStatus;
    if (auto worn = SkinWithId(_cats, id)) {
        // Cats are a single kind, so wearing one takes the worn mark from the rest. The id is set
        // afterwards, when the marks already agree with it.
        for (auto& cat : _cats) cat->SetUseState(cat == worn ? Using : Have);
        _dressUpCatId.Set(id);
        return worn;
    }
    auto worn = SkinWithId(_cards, id);
    if (!worn) return NoSuchSkin(id);
    for (auto& card : _cards)
        if (card->CardSkinConfigData->CardType == worn->CardSkinConfigData->CardType)
            card->SetUseState(card == worn ? Using : Have);
    return worn;
}

// Searches the cards alone, so a cat's id counts as unknown. No other outfit is put on in its
// place.
Held<DB_SkinItem> SkinGalleryModel::UpdateCancelUseCardSkin(const std::string& id) {
    auto item = SkinWithId(_cards, id);
    if (!item) return NoSuchSkin(id);
    item->SetUseState(EnumEIllustrationStatus::Have);
    return item;
}

SkinGalleryModel::Items SkinGalleryModel::ItemsFromConfig(EnumIllustrationType type) const {
    auto tables = Context()->GetModel<Tables>();
    Items items;
    // Gives back a copy of the handle, so the item can be filled in whatever the vector does as it
    // grows.
    auto append = [&] { return items.emplace_back(std::make_shared<DB_SkinItem>()); };
    // Raised before use, so the first row gets 1.
    int index = 0;
    if (type == EnumIllustrationType::cat)
        for (auto& row : tables->TbCatSkinConfig.DataList()) append()->SetCatConfigData(++index, row);
    else
        for (auto& row : tables->TbCardSkinConfig.DataList()) append()->SetCardConfigData(++index, row);
    return items;
}

SkinGalleryModel::Items SkinGalleryModel::ItemsFromReply(EnumIllustrationType type,
                                                         const GetIllustrationsResponseData& reply,
                                                         EnumSkinViewType view) const {
    auto items = ItemsFromConfig(type);
    for (auto& owned : reply.illustrations) {
        // An owned skin without a config row is logged and passed over; the rest of the reply
        // still counts.
        if (auto item = SkinWithId(items, owned.id))
            item->InitState(owned.decorationId, owned.status, owned.isNew, owned.expireTime);
        else
            Log::Error(this,
                       Format("UpdateResponseData {}SkinItemDataDic not find card id:",
                              type == EnumIllustrationType::cat ? "Cat" : "Card"),
                       owned.id);
    }
    // Must follow the loop above: items start out locked, and earlier this would empty the list.
    if (view == EnumSkinViewType::DressUp) std::erase_if(items, [](auto& item) { return !item->IsUnLocked; });
    // Stable, so skins of equal weight stay in config order.
    std::ranges::stable_sort(items, {}, [](auto& item) { return GetSkinSortWeight(*item); });
    return items;
}

const SkinGalleryModel::Items& SkinGalleryModel::ListOf(EnumIllustrationType type) const {
    // Static because a reference to it is returned; a local would be gone by then.
    static const Items none;
    if (type == EnumIllustrationType::cat) return _cats;
    return type == EnumIllustrationType::card ? _cards : none;
}

void SkinGalleryModel::UpdateRedPoint(EnumIllustrationType type) {
    using namespace RedPointNodeDefine;
    auto path = type == EnumIllustrationType::cat ? ZorvHome_Gallery_CatSkin : ZorvHome_Gallery_CardSkin;
    // One new item is enough to light the dot, and none puts it out.
    Context()->GetModel<RedPointModel>()->SetRedShow(path, std::ranges::any_of(ListOf(type), &DB_SkinItem::IsNew));
}

} // namespace Zorvik
