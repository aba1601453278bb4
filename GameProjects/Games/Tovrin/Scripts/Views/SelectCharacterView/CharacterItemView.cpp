/*
 * Presents one sprite's tile. A change of the toggle and a call from outside both end in
 * SetSelected, which scales the tile, shows the checkmark and, for a selection, tells the callback
 * given to Init.
 */
#include "Tovrin/Scripts/Views/SelectCharacterView/CharacterItemView.h"
#include "engine/assets/Assets.h"
#include "engine/core/Strings.h"
#include "engine/motion/Tweens.h"
#include "foundation/Log.h"

namespace Tovrin {

std::string CharacterItemView::GetSpriteIconPathByCode(const std::string& code) {
    if (!code.empty()) return "pelorin_choose_img_elf_" + ToLower(code) + "@2x";
    Log::Error("CharacterItemView", "GetSpriteIconPathByCode code is null or empty!");
    return {};
}

void CharacterItemView::Init(const ElfSpriteTable& data, std::function<void(bool)> onClick) {
    _characterId = data.Id;
    _onClick = std::move(onClick);
    _toggled = _selectToggle->ValueChanged.Subscribe([this](bool isOn) { SetSelected(isOn); });
    _headHandle = Assets::Load<Sprite>(GetSpriteIconPathByCode(data.Code));
    _headImage->SetSprite(_headHandle.Get<Sprite>());
}

void CharacterItemView::SetSelected(bool selected, bool isFirst) {
    Tweens::Kill(GetTransform());
    if (selected) {
        if (_onClick) _onClick(isFirst);
        Tweens::Scale(this, 7.f / 6, 0.1);
        _bounceAnimation->PlayBounceAnimation();
    } else {
        Tweens::Scale(this, 1, 0.3);
    }
    _checkmarkImage->Owner()->SetActive(selected);
    // Set without notifying, because ValueChanged leads back into this method and would report the
    // same selection twice.
    _selectToggle->SetIsOnWithoutNotify(selected);
}

} // namespace Tovrin
