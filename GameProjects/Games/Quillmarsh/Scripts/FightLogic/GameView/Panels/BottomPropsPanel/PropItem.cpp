/*
 * Dresses one prop's key: Init sets what stays the same, its icon, unlock text and click, and
 * SetData what changes with the player's record.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/BottomPropsPanel/PropItem.h"
#include "Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "kits/viewhelpers/MethodExtension.h"
#include <algorithm>

namespace Quillmarsh {

void PropItem::Init(const Quillmarsh::ItemDataConfig& config, ClickCallback onClick) {
    ItemDataConfig = config;
    Owner()->SetName(Format("PropItem_{}", config.PropId));
    MethodExtension::UpdateImageSprite(IconImage, ItemDataHelper::ItemIconUrl(config.PropId));
    UnlockText->SetText(Game::Text(LanguageKey::UnlockLevel, config.UnlockLevel));
    _click = UseButton->Clicked.Subscribe(
        [this, onClick = std::move(onClick)] { onClick(LyricsViewDefines::EnumPropTriggerEventType::Use, this); });
}

// A locked key is grey with a lock, even if banned; an unlocked but banned one shows the ban
// alone. A usable key has exactly one badge, the count from 1 up or the add sign below that.
void PropItem::SetData(const State& state) {
    auto [isUnlock, isBanned, count] = state;
    bool isUsable = isUnlock && !isBanned;
    IconGrayEffect->SetGray(!isUnlock);
    LockImage->SetActive(!isUnlock);
    BannedImage->SetActive(isUnlock && isBanned);
    ReminderImage->SetActive(isUsable && count > 0);
    AddButton->SetActive(isUsable && count < 1);
    CountText->SetText(BadgeText(count));
}

void PropItem::HideBadges() {
    ReminderImage->SetActive(false);
    AddButton->SetActive(false);
}

// A count of 150 is written as 99, and a negative one as 0.
std::string PropItem::BadgeText(int64_t count) { return std::to_string(std::clamp<int64_t>(count, 0, 99)); }

} // namespace Quillmarsh
