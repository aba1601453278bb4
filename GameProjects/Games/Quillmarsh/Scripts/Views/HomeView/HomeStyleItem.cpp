/*
 * Draws one style's tile from its config and the player's data. SetData sets what stays the same,
 * then has RefreshStyleItemStatus work out lock, choice and marks. The lock and the choice are
 * kept only in the tile's objects, from which IsLock and IsSelect read them back.
 */
#include "Quillmarsh/Scripts/Views/HomeView/HomeStyleItem.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "engine/assets/Assets.h"
#include "engine/core/Format.h"

namespace Quillmarsh {

void HomeStyleItem::SetData(const StyleConfig& config) {
    _config = config;
    Owner()->SetName(Format("{}", Type()));
    if (auto picture = Assets::Load<Sprite>(Format("tarnwick_style_bg_{0}", config.Id)).Get<Sprite>())
        Bg->SetSprite(picture);
    Text_Style->SetText(LevelConfigHelper::Ins()->GetStyleConfigLanguage(Type()));
    RefreshStyleItemStatus();
}

void HomeStyleItem::RefreshStyleItemStatus() {
    auto data = GameDataHander::Ins();
    bool isUnlocked = _config.IsUnlock();
    bool isAnnounced = data->OptionTipsData().IsUnlockStyle(_config.Id);
    bool isSelected = Type() == data->LevelData().LevelStyle.Value();
    _isNew = isUnlocked && _config.isNew > 0 && !data->OptionTipsData().IsLookedStyle(_config.Id);
    _isNewUnLock = isUnlocked && !isAnnounced;

    // A style that has been announced stays open, even if IsUnlock no longer holds.
    Mask->SetActive(!isUnlocked && !isAnnounced);
    // IsLock reads Mask, so Mask must be set first.
    Img_CurrentStyle->SetActive(isSelected && !IsLock());
    Img_IsNew->SetActive((_isNew || _isNewUnLock) && !isSelected);
    Text_Level->SetText(std::to_string(data->LevelData().GetPassLevelCount(Type())));
}

} // namespace Quillmarsh
