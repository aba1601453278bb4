#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/DB_SkinItem.h"
#include "engine/ui/controls/RecyclingList.h"
#include "foundation/TextOfFields.h"

namespace Zorvik {

struct GridAdapterData {
    int Count = 1;
    float SpacingX = 0;
    FIELDS(Count, SpacingX)

    std::string ToString() const { return TextOfFields(*this); }
};

// Fits as many columns into a width as it has room for, and spreads them from edge to edge.
struct LoopGridAdapter {
    float designViewportWidth = 712, itemWidth = 150, minSpacingX = 32, paddingLeft = 22, paddingRight = 0;

    // Never less than one column.
    GridAdapterData PerformAdaptiveCalculation(float width) const;
};

// One page of the gallery: a grid of SkinGalleryItems. It stands beside its RecyclingList.
class GalleryScrollView : public Component {
public:
    using Skins = std::vector<Held<DB_SkinItem>>;
    using Handler = std::function<void(Held<DB_SkinItem>)>;

    void Init(Handler onSelect);
    // The skins are shown from the top. SetData also fits the columns to the page's width.
    void SetData(Skins skins);
    void UpdateScrollViewData(Skins skins);
    bool Includes(const DB_SkinItem& skin) const;
    void ScrollToTop() { Get<RecyclingList>()->SetCount(int(_dbSkinItems.size())); }
    // For when their state has changed.
    void Redraw() { Get<RecyclingList>()->Refresh(); }

private:
    void FitColumns();
    Ref<ListCell> CellAt(int index);

    Skins _dbSkinItems;
    Handler _selectItemAction;
};

} // namespace Zorvik
