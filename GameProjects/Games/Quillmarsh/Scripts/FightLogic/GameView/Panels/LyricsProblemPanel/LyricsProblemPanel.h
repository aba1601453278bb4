#pragma once
#include "Quillmarsh/Scripts/FightLogic/GameView/Panels/LyricsProblemPanel/ProblemLyricItem.h"

namespace Quillmarsh {

// Shows the line that is due, a slot for each word, and how far the drag has spelled it.
class LyricsProblemPanel : public Component {
public:
    static constexpr int SlotsInRow = 8;

    // The rows, from the top.
    std::vector<Ref<SceneObject>> GridLayoutGroups;
    Ref<ProblemLyricItem> ProblemLyricItemPrefab;
    FIELDS(GridLayoutGroups, ProblemLyricItemPrefab)

    // Makes the slots; harmless twice.
    void Init();
    // Words beyond the second row are logged, and not shown.
    void SetData(int levelId, const SentenceData& line);
    void UpdateQuestionLyricView(const LyricProblemCheckedData& pick);
    void ResetView();
    // In the line's order.
    const std::vector<Ref<ProblemLyricItem>>& ProblemLyricItemList() const { return _problemLyricItemList; }

private:
    // The first free slot; none is logged.
    Ref<ProblemLyricItem> GetProblemLyricItem() const;
    void PlaceCursor();

    std::vector<Ref<ProblemLyricItem>> _problemLyricItemPool, _problemLyricItemList;
};

} // namespace Quillmarsh
