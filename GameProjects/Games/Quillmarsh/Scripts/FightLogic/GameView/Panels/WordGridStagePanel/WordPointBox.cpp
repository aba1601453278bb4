/*
 * Keeps the tiles of one cell as a stack and shows the highest that is not cleared. Cleared tiles
 * stay in the record, so the layers of the others hold until ClearItemsRecord.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/WordGridStagePanel/WordPointBox.h"
#include "engine/core/Format.h"
#include "foundation/Common/TransformExtension.h"
#include <ranges>

namespace Quillmarsh {

void WordPointBox::SetData(int column, int row) {
    _column = column;
    _row = row;
    Owner()->SetName(Format("WordPointBox({},{})", column, row));
}

void WordPointBox::AddWordItem(Ref<WordItem> tile) {
    // Has to come before the push, or Top would return the new tile. Height, too, is read before
    // it, so the first tile gets layer 0.
    if (auto covered = Top()) covered->Owner()->SetActive(false);
    tile->SetPosition({_column, _row, Height()});
    OwnWordItems.push_back(tile);
    Place(tile);
    tile->Owner()->SetActive(true);
}

Ref<WordItem> WordPointBox::Top() const {
    for (auto& tile : OwnWordItems | std::views::reverse)
        if (!tile->IsCleared()) return tile;
    return nullptr;
}

void WordPointBox::UpdateEliminateItemView() {
    if (auto uncovered = Top()) uncovered->ShowEnterAnimation();
}

void WordPointBox::ResetWordItem() {
    // Going from the bottom up, each tile becomes the last sibling in turn, which restores the
    // drawing order.
    for (auto& tile : OwnWordItems) Place(tile);
}

void WordPointBox::Place(Ref<WordItem> tile) {
    tile->Owner()->SetParent(Owner());
    tile->Owner()->SetAsLastSibling();
    Reset(*tile->GetTransform());
}

} // namespace Quillmarsh
