/*
 * Finds a reward's icon and wording by its item type. SetData fills an icon with the plain count
 * and a separate time badge, while GetAmount puts what matters into a single text.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/RewardListBox/RewardIconItem.h"
#include "Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/Props.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Quillmarsh {

std::string RewardIconItem::GetItemUrl(ItemTypeEnum type) {
    // A prop's own icon wins over the item helper's address.
    if (auto prop = Prop::Find(type)) return prop->icon;
    std::string url = ItemDataHelper::ItemIconUrl(type);
    return url.empty() ? ItemDataHelper::PostcardIconUrl : url;
}

std::string RewardIconItem::GetAmount(ItemTypeEnum type, int64_t count) {
    if (IsInfinitePowerItem(type)) return LanguageHelper::GetInfinitePower(type);
    // An energy item's count is multiplied by its PropParameter: two with a parameter of 5 read
    // 10. When no data is found, the bare count is shown.
    auto pack = IsPowerItem(type) ? ItemDataHelper::Ins()->GetItemData(type) : std::nullopt;
    return std::to_string(pack ? count * int64_t(pack->PropParameter) : count);
}

void RewardIconItem::SetData(const ItemDataCount& data) {
    _data = data;
    MethodExtension::UpdateImageSprite(IconImage, GetItemUrl(data.itemType));
    NumText->SetText("x " + std::to_string(data.count));
    TimeText->SetText(LanguageHelper::GetInfinitePower(data.itemType));
    TimeParent->SetActive(IsInfinitePowerItem(data.itemType));
}

} // namespace Quillmarsh
