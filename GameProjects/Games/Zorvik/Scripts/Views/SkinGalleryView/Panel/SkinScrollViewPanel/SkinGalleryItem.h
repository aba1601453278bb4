#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/DB_SkinItem.h"
#include "Zorvik/Scripts/Views/Common/CardTypeLook.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"

namespace Zorvik {

// One skin in a grid, with the marks of its state.
class SkinGalleryItem : public Component {
public:
    Ref<ZorvUIButton> SelectButton;
    Ref<SceneObject> SelectImage, CatWindow, CardWindow;
    // The silhouette stands in until the picture has come.
    Ref<Image> CatSkinImage, CatNoDataSkinImage;
    Ref<OutfitCard> Card;
    Ref<SceneObject> TopTip, NewTip, LockTip, DueSoonTip, TimeTip;
    FIELDS(SelectButton, SelectImage, CatWindow, CardWindow, CatSkinImage, CatNoDataSkinImage, Card, TopTip, NewTip,
           LockTip, DueSoonTip, TimeTip)

    void SetData(const DB_SkinItem& skin, int index);

private:
    void ShowCat(const std::string& icon);

    std::string _catIcon;
};

} // namespace Zorvik
