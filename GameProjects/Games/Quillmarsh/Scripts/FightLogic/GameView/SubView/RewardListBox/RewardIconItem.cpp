#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/GameView/SubView/RewardListBox/RewardIconItem.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Quillmarsh {

std::string RewardIconItem::GetItemUrl(ItemTypeEnum type) {
    if (type == ItemTypeEnum::AddTime) return "tarnwick_props_add_time";
    if (type == ItemTypeEnum::SkipLevel) return "tarnwick_props_skip_level";
    std::string url = ItemDataHelper::ItemIconUrl(type);
    return url.empty() ? ItemDataHelper::PostcardIconUrl : url;
}

void RewardIconItem::SetData(const ItemDataCount& data) {
    _data = data;
    MethodExtension::UpdateImageSprite(IconImage, GetItemUrl(data.itemType));
    NumText->SetText("x " + std::to_string(data.count));
    TimeText->SetText(LanguageHelper::GetInfinitePower(data.itemType));
    TimeParent->SetActive(IsInfinitePowerItem(data.itemType));
}

} // namespace Quillmarsh
