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

bool RewardIconItem::IsAcorn(ItemTypeEnum type) {
    return type >= ItemTypeEnum::Acorn && type <= ItemTypeEnum::Acorn_3000;
}

bool RewardIconItem::IsPower(ItemTypeEnum type) {
    return type == ItemTypeEnum::Power || (type >= ItemTypeEnum::Power_1 && type <= ItemTypeEnum::Power_30);
}

void RewardIconItem::SetData(const ItemDataCount& data) {
    _data = data;
    MethodExtension::UpdateImageSprite(IconImage, GetItemUrl(data.itemType));
    NumText->SetText("x " + std::to_string(data.count));
    TimeText->SetText(LanguageHelper::GetInfinitePower(data.itemType));
    TimeParent->SetActive(IsInfinitePowerItem(data.itemType));
}

} // namespace Quillmarsh
