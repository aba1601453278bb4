/*
 * Joins two grids, cats on page 0 and cards on page 1, to one slider, and remembers which page is
 * current. A page can change by a swipe or through ChangeTagType; both go through ApplyPageChange,
 * which records the tag before anyone else is told.
 */
#include "Zorvik/Scripts/Views/SkinGalleryView/Panel/SkinScrollViewPanel/SkinScrollViewPanel.h"

namespace Zorvik {

void SkinScrollViewPanel::Init(GalleryScrollView::Handler onSelect, std::function<void(Tag)> onSwiped) {
    CatSkinScrollView->Init(onSelect);
    CardSkinScrollView->Init(onSelect);
    Keep(SwitchSlider->OnPageChanged.Subscribe([this, onSwiped](int page) {
        Tag tag = page == 0 ? Tag::cat : Tag::card;
        // ChangeTagType sets the tag before it moves the slider, so a page change it causes is not
        // reported as a swipe.
        if (tag == _currentTagType) return;
        ApplyPageChange(tag);
        onSwiped(tag);
    }));
}

void SkinScrollViewPanel::SetData(GalleryScrollView::Skins cats, GalleryScrollView::Skins cards) {
    CatSkinScrollView->SetData(std::move(cats));
    CardSkinScrollView->SetData(std::move(cards));
}

void SkinScrollViewPanel::ChangeTagType(Tag tag) {
    if (tag == _currentTagType) return;
    ApplyPageChange(tag);
    SwitchSlider->SwitchTo(tag == Tag::cat ? 0 : 1, false);
}

void SkinScrollViewPanel::ApplyPageChange(Tag tag) {
    _currentTagType = tag;
    (tag == Tag::cat ? CatSkinScrollView : CardSkinScrollView)->ScrollToTop();
}

bool SkinScrollViewPanel::IsIncludeSkinItem(const DB_SkinItem& skin) const {
    return CatSkinScrollView->Includes(skin) || CardSkinScrollView->Includes(skin);
}

void SkinScrollViewPanel::UpdateScrollView() {
    CatSkinScrollView->Redraw();
    CardSkinScrollView->Redraw();
}

void SkinScrollViewPanel::SetSafeArea(float appRectHeight) {
    constexpr float DesignHeight = 1624;
    if (appRectHeight <= 0) return;
    // Only the lower edge moves: a height of 1400 lifts it by 224, and one of 1624 or more leaves
    // it at 0.
    SafeArea->SetOffsets({SafeArea->OffsetMin().x, std::max(DesignHeight - appRectHeight, 0.f)}, SafeArea->OffsetMax());
}

} // namespace Zorvik
