/*
 * Plays the entrance of a list's first cells and hands out cells at rest. The entrance slides a
 * cell's first child and fades the cell, so NewCell resets exactly these two. Scrolling is off
 * from the start of the entrance until its completion runs.
 */
#include "Quillmarsh/Scripts/Views/PostcardView/Postcard/PostcardGrid.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include <ranges>

namespace Quillmarsh {

namespace {

// The slide moves the first child and leaves the cell's own position alone. A cell must therefore
// have a child.
Ref<Transform> MovingPartOf(const ListCell& cell) { return cell.Owner()->Children().front()->GetTransform(); }

} // namespace

void PostcardGrid::PlayListAnimate() {
    constexpr int MostCells = 8;
    Tweens::Kill(this);
    SetListTouchEnable(false);
    auto entrance = Sequence::Create(this);
    auto cells = Grid()->ShownCells();
    for (double time = 0; auto& cell : cells | std::views::take(MostCells)) {
        entrance.Insert(time, Tweens::Slide(MovingPartOf(*cell), {}, 0.5).From(Vec2{0, -50}))
            .Insert(time, Tweens::Fade(cell->Get<CanvasGroup>(), 1, 0.5).From(0));
        // The cells start 0.05 apart: the eighth begins at 0.35 and ends at 0.85, and then
        // scrolling returns.
        time += 0.05;
    }
    entrance.SetEase(Ease::OutQuad).OnComplete([this] { SetListTouchEnable(true); });
}

Ref<ListCell> PostcardGrid::NewCell(int index) {
    auto cell = Grid()->NewCell();
    cell->Owner()->SetName(std::to_string(index));
    cell->Get<CanvasGroup>()->SetAlpha(1);
    MovingPartOf(*cell)->SetAnchoredPosition({});
    return cell;
}

void PostcardGrid::OnDisable() {
    _whileEnabled.Dispose();
    // Completed rather than killed, since the completion is what turns scrolling on again.
    Tweens::Complete(this);
}

} // namespace Quillmarsh
