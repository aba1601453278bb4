#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/DB_SkinItem.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/IllustrationRecords.h"
#include "engine/core/Property.h"
#include "framework/mvs/ContextItem.h"

namespace Zorvik {

// The cats and the cards' outfits: which are owned, worn, new and selected. It keeps their two red dots.
class SkinGalleryModel : public BaseModel {
public:
    using EnumIllustrationType = ZorvikDefines::EnumIllustrationType;
    using Items = std::vector<Held<DB_SkinItem>>;

    // The cat that is worn.
    const Property<std::string>& DressUpCatId() const { return _dressUpCatId; }
    // Counts up when the lists have been replaced behind the screen's back.
    const Property<int>& OnDataRefresh() const { return _onDataRefresh; }
    // As the last reply had them.
    const std::vector<DB_CardStatus>& DbCardStatus() const { return _cardStatus; }
    // First the skins worn when the reply came, then the others owned, then the rest. Each reply brings new items.
    const Items& CatSkinItemDataList() const { return _cats; }
    const Items& CardSkinItemDataList() const { return _cards; }

    // Replaces the lists for which there is a reply. Raises an Error for a malformed one, and changes nothing then.
    void UpdateResponseData(EnumSkinViewType skinViewType, const std::optional<GetIllustrationsResponseData>& cardReply,
                            const std::optional<GetIllustrationsResponseData>& catReply);
    void TriggerDataRefresh() { _onDataRefresh.Set(_onDataRefresh.Value() + 1); }

    void UpdateSetSelected(const Held<DB_SkinItem>& item);
    // The selected one, else the first. Empty, and logged, when there is none.
    Held<DB_SkinItem> GetSelectedSkinItem(EnumIllustrationType tag) const;
    // Nothing of that type is new any more. The server is not told.
    void ClearRedPointByTag(EnumIllustrationType tag);
    static int GetSkinSortWeight(const DB_SkinItem& item);

    bool IsWorn(const std::string& id) const;
    // Wears a skin in place of the other of its kind; takes an outfit off. Empty, and logged, for an unknown id.
    Held<DB_SkinItem> UpdateUseSkin(const std::string& id);
    Held<DB_SkinItem> UpdateCancelUseCardSkin(const std::string& id);

private:
    // One for each row, none owned.
    Items ItemsFromConfig(EnumIllustrationType type) const;
    Items ItemsFromReply(EnumIllustrationType type, const GetIllustrationsResponseData& reply,
                         EnumSkinViewType view) const;
    const Items& ListOf(EnumIllustrationType type) const;
    void UpdateRedPoint(EnumIllustrationType type);

    Property<std::string> _dressUpCatId;
    Property<int> _onDataRefresh;
    std::vector<DB_CardStatus> _cardStatus;
    Items _cats, _cards;
};

} // namespace Zorvik
