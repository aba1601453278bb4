#pragma once
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/SkinGallery/DB_SkinItem.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Common/CardTypeLook.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Common/ZorvUIButton.h"

namespace Zorvik {

// One skin in a grid, with the marks of its state.
class SkinGalleryItem : public Component {
public:
    Ref<ZorvUIButton> SelectButton;
    Ref<SceneObject> SelectImage, CatWindow, CardWindow;
    Ref<Image> CatSkinImage;
    Ref<OutfitCard> Card;
    Ref<SceneObject> TopTip, NewTip, LockTip, DueSoonTip, TimeTip;
    FIELDS(SelectButton, SelectImage, CatWindow, CardWindow, CatSkinImage, Card, TopTip, NewTip, LockTip, DueSoonTip,
           TimeTip)

    void SetData(const DB_SkinItem& skin, int index);
};

} // namespace Zorvik
