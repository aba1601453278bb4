#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/DB_SkinItem.h"
#include "Zorvik/Scripts/Views/Common/Animations/PopupAnim.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

class CatSkinBuffItem : public Component {
public:
    Ref<Image> IconImage;
    Ref<Text> NameText, AddNumText;
    FIELDS(IconImage, NameText, AddNumText)

    void SetData(ZorvikCardType type, int bonus);
};

// A pop-up inside the gallery: what all the player's cats together add to each type of card.
class TotalBuffInfoPanel : public Component {
public:
    Ref<ZorvUIButton> CloseButton;
    // One for each type of card.
    std::vector<Ref<CatSkinBuffItem>> Rows;
    Ref<Zorvik::PopupAnim> PopupAnim;
    FIELDS(CloseButton, Rows, PopupAnim)

    void Show(const std::vector<DB_CardStatus>& cards);
    void Hide();

private:
    void Awake() override;
};

} // namespace Zorvik
