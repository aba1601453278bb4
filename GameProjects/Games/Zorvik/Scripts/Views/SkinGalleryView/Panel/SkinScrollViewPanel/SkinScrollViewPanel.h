#pragma once
#include "Zorvik/Scripts/Views/SkinGalleryView/Panel/SkinScrollViewPanel/GalleryScrollView.h"
#include "Zorvik/Scripts/Views/SkinGalleryView/Panel/SkinScrollViewPanel/GallerySwitchSlider.h"

namespace Zorvik {

// The lower half of the gallery: a page of cats and one of cards' outfits.
class SkinScrollViewPanel : public Component {
public:
    using Tag = ZorvikDefines::EnumIllustrationType;

    Ref<GalleryScrollView> CatSkinScrollView, CardSkinScrollView;
    Ref<GallerySwitchSlider> SwitchSlider;
    Ref<Transform> SafeArea;
    FIELDS(CatSkinScrollView, CardSkinScrollView, SwitchSlider, SafeArea)

    // onSwiped tells only of pages that the player has turned.
    void Init(GalleryScrollView::Handler onSelect, std::function<void(Tag)> onSwiped);
    void SetData(GalleryScrollView::Skins cats, GalleryScrollView::Skins cards);
    // A page that comes into view is shown from its top.
    void ChangeTagType(Tag tag);
    // By its id, on either page.
    bool IsIncludeSkinItem(const DB_SkinItem& skin) const;
    void UpdateScrollView();
    // Keeps the grids inside what the host shows of the game. A height that is not known yet, 0, changes nothing.
    void SetSafeArea(float appRectHeight);

private:
    void ApplyPageChange(Tag tag);

    Tag _currentTagType = Tag::cat;
};

} // namespace Zorvik
