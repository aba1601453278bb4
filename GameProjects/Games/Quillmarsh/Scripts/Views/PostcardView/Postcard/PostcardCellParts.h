/*
 * Building blocks for the cells of the collection: a picture with a mask, a sender with a date,
 * and one item of a reward. They write what they are given into the graphics wired to them and
 * keep no record of it, so a cell that is used again must set them anew.
 */
#pragma once
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/RewardListBox/RewardIconItem.h"
#include "engine/assets/Assets.h"
#include "engine/core/Format.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/text/Text.h"

namespace Quillmarsh {

// The picture of a series or a received card.
class PostcardLoadSuccess : public Component {
public:
    // Public because the owning cell loads the picture into it, and cancels that load, itself.
    Ref<RawImage> Abbrev;
    FIELDS(Abbrev, _unlockMask)

    void SetUnlockMaskActive(bool active) { _unlockMask->SetActive(active); }

private:
    Ref<SceneObject> _unlockMask;
};

// Who sent a received card, and when.
class PostcardUserInfoUI : public Component {
public:
    Ref<RawImage> Portrait;
    Ref<Text> Nickname, Date;
    FIELDS(Portrait, Nickname, Date)

    void Show(const std::string& nickname, const std::string& date) {
        Nickname->SetText(nickname);
        Date->SetText(date);
    }
};

// One item of a reward.
class PostcardShowItem : public Component {
public:
    void Show(ItemTypeEnum type, int64_t count) {
        _icon->SetSprite(Assets::Load<Sprite>(RewardIconItem::GetItemUrl(type)).Get<Sprite>());
        // An amount that GetAmount gives as 3 reads x3. For infinite power the text stands without
        // the x.
        _count->SetText((IsInfinitePowerItem(type) ? "" : "x") + RewardIconItem::GetAmount(type, count));
    }

    FIELDS(_icon, _count)

private:
    Ref<Image> _icon;
    Ref<Text> _count;
};

} // namespace Quillmarsh
