#pragma once
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/WordGridStagePanel/WordItem.h"

namespace Quillmarsh {

// One cell of the board: a stack of which the top tile shows.
class WordPointBox : public Component {
public:
    void SetData(int column, int row);
    // Lays it on top, and tells it its place.
    void AddWordItem(Ref<WordItem> tile);
    void ClearItemsRecord() { OwnWordItems.clear(); }
    // The highest that is not cleared; absent for none.
    Ref<WordItem> Top() const;
    int Height() const { return int(OwnWordItems.size()); }
    // Uncovers the tile beneath the one that was cleared.
    void UpdateEliminateItemView();
    // Takes back the tiles that a tutorial has lifted.
    void ResetWordItem();

private:
    void Place(Ref<WordItem> tile);

    int _column = 0, _row = 0;
    // From the bottom up.
    std::vector<Ref<WordItem>> OwnWordItems;
};

} // namespace Quillmarsh
