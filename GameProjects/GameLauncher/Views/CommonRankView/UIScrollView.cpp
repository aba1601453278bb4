/*
 * Makes a recycling list out of a count and a fill callback, and lets it loop. SetNumItems,
 * SetLoop and Awake end in RebuildList, which initializes the list on the first of these calls, so
 * the count may be set before Awake. RenderItem is given virtual indices and passes on the data
 * index that ActualIndex derives from them.
 */
#include "GameLauncher/Views/CommonRankView/UIScrollView.h"

namespace GameLauncher {

void UIScrollView::Awake() {
    RebuildList();
    Keep(Scroll()->DragBegan.Subscribe([this] { beginDrage(); }));
}

void UIScrollView::SetNumItems(int count) {
    _numItems = std::max(count, 0);
    RebuildList();
}

void UIScrollView::SetLoop(bool loop) {
    _loop = loop;
    RebuildList();
}

void UIScrollView::ResetList() {
    TakeScaleCurve();
    // The scale function is set by now, so the cells made anew from the same template use it.
    if (Template()) SetTemplate(Template());
}

void UIScrollView::TakeScaleCurve() {
    CellScale = nullptr;
    if (ScaleCurve) CellScale = [this](float distance) { return ScaleAnimation.Evaluate(distance); };
}

void UIScrollView::RebuildList() {
    if (!IsInitialized()) {
        TakeScaleCurve();
        Init(0, [this](int index) { return RenderItem(index); });
    }
    // An empty loop gets the count 0, because ActualIndex divides by the number of items.
    Refresh(_loop && _numItems > 0 ? Unbounded : _numItems);
}

Ref<ListCell> UIScrollView::RenderItem(int virtualIndex) {
    auto cell = NewCell();
    int index = ActualIndex(virtualIndex);
    cell->Owner()->SetName(std::to_string(index));
    OnItemRender(index, cell->GetTransform());
    AcOnItemRander(index, cell->GetTransform());
    return cell;
}

void UIScrollView::ScrollTo(int index, float duration) {
    // Tested first, as a loop would otherwise wrap this marker like an index.
    if (index == NearestLine) return GlideTo(NearestIndex(), duration);
    GlideTo(Count() == Unbounded ? GetClosestLoopIndex(index) : index, duration);
}

std::vector<UIScrollView::ItemInfo> UIScrollView::GetListItemInfo() const {
    std::vector<ItemInfo> items;
    for (auto& cell : ShownCells()) items.push_back({cell->GetTransform(), cell->Index(), ActualIndex(cell->Index())});
    return items;
}

int UIScrollView::GetClosestLoopIndex(int index) const {
    int first = FirstIndexInView(), steps = ActualIndex(index) - ActualIndex(first);
    // With 10 items and 1 first in view, item 9 is 8 steps ahead. That is more than 5, so it
    // becomes 2 steps back, at virtual index -1.
    if (std::abs(steps) > _numItems / 2) steps += steps > 0 ? -_numItems : _numItems;
    return first + steps;
}

} // namespace GameLauncher
