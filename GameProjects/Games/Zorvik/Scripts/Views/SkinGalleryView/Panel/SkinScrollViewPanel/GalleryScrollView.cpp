/*
 * Lays out one page of skins as a grid that fills the page's width and reports the tapped skin.
 * SetData fits the columns and then stores the skins, and the RecyclingList asks CellAt for cells
 * by index. UpdateScrollViewData skips the fitting and so relies on an earlier SetData.
 */
#include "Zorvik/Scripts/Views/SkinGalleryView/Panel/SkinScrollViewPanel/GalleryScrollView.h"
#include "Zorvik/Scripts/Views/SkinGalleryView/Panel/SkinScrollViewPanel/SkinGalleryItem.h"
#include <algorithm>
#include <cmath>

namespace Zorvik {

// A width of 712 leaves 690 after the padding. The gap is 29.5 rounded up to 30, so 722 / 180
// gives 4 columns, and the 90 left over make three gaps of 30.
GridAdapterData LoopGridAdapter::PerformAdaptiveCalculation(float width) const {
    constexpr float LeastGap = 14, GapShare = 0.0414f;
    float available = width - paddingLeft - paddingRight;
    float gap = width < designViewportWidth ? LeastGap : std::ceil(std::clamp(width * GapShare, LeastGap, minSpacingX));
    int columns = int((available + minSpacingX) / (itemWidth + gap));
    // A single column has no gaps to share the rest, and the division below would be by zero.
    if (columns <= 1) return {};
    return {columns, (available - itemWidth * columns) / (columns - 1)};
}

void GalleryScrollView::Init(Handler onSelect) {
    _selectItemAction = std::move(onSelect);
    Get<RecyclingList>()->Init(0, [this](int index) { return CellAt(index); });
}

void GalleryScrollView::SetData(Skins skins) {
    // The list is emptied first, so no old cells are laid out while the columns change.
    Get<RecyclingList>()->SetCount(0);
    FitColumns();
    UpdateScrollViewData(std::move(skins));
}

void GalleryScrollView::UpdateScrollViewData(Skins skins) {
    _dbSkinItems = std::move(skins);
    ScrollToTop();
}

bool GalleryScrollView::Includes(const DB_SkinItem& skin) const {
    // Skins are compared by their ids, so another object for the same skin is found too.
    return std::ranges::find(_dbSkinItems, skin.ConfigId(), &DB_SkinItem::ConfigId) != _dbSkinItems.end();
}

void GalleryScrollView::FitColumns() {
    auto grid = Get<RecyclingList>();
    LoopGridAdapter adapter{.itemWidth = grid->Template()->Size().x,
                            .paddingLeft = grid->Padding().left,
                            .paddingRight = grid->Padding().right};
    auto fit = adapter.PerformAdaptiveCalculation(GetTransform()->Size().x);
    grid->SetCellsPerLine(fit.Count);
    grid->SetSpacing({fit.SpacingX, grid->Spacing().y});
}

Ref<ListCell> GalleryScrollView::CellAt(int index) {
    auto skin = _dbSkinItems.at(index);
    auto cell = Get<RecyclingList>()->NewCell();
    auto item = cell->Get<SkinGalleryItem>();
    item->SetData(*skin, index);
    // The handler holds the skin itself, not its index, which may stand for another skin after an
    // update.
    item->SelectButton->OnClick([this, skin] { _selectItemAction(skin); });
    return cell;
}

} // namespace Zorvik
