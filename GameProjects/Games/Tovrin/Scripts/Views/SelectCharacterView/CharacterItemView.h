#pragma once
#include "Tovrin/Scripts/GameContext/Config/ConfigRows.h"
#include "Tovrin/Scripts/Views/SelectCharacterView/ViewAnim/ImageBounceAnimation.h"
#include "engine/assets/AssetHandle.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/graphics/Image.h"

namespace Tovrin {

// One sprite's tile in the row of the pick screen.
class CharacterItemView : public Component {
public:
    // The address of its head; empty, and logged, for an empty code.
    static std::string GetSpriteIconPathByCode(const std::string& code);

    // `onClick` hears of every selection, and whether that is the screen's own first one.
    void Init(const ElfSpriteTable& data, std::function<void(bool isFirst)> onClick);
    int CharacterId() const { return _characterId; }
    void SetSelected(bool selected, bool isFirst = false);
    void SetInteractable(bool isInteractable) { _selectToggle->SetInteractable(isInteractable); }
    Ref<Transform> SelectionFrame() const { return _selectIndicator->GetTransform(); }

    FIELDS(_selectToggle, _selectIndicator, _checkmarkImage, _bounceAnimation, _headImage)

private:
    Ref<Toggle> _selectToggle;
    Ref<Image> _selectIndicator, _checkmarkImage, _headImage;
    Ref<ImageBounceAnimation> _bounceAnimation;

    int _characterId = 0;
    std::function<void(bool)> _onClick;
    Subscription _toggled;
    AssetHandle _headHandle;
};

} // namespace Tovrin
