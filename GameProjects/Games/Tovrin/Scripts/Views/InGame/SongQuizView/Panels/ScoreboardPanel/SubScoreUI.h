#pragma once
#include "Tovrin/Scripts/FightContext/Model/DataView/ScoreBoardData.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Board.h"
#include "engine/ui/layout/GridGroup.h"

namespace Tovrin {

// A bonus inside a SubScoreUI.
class SubItem : public Component {
public:
    Ref<Text> NameText, ScoreText;
    FIELDS(NameText, ScoreText)

    void SetData(const SettlementDetail::Item& item);
};

// A line of a score with room for its bonuses below it.
class SubScoreUI : public Component {
public:
    Ref<Text> ScoreChangeText;
    Ref<Transform> BottomArea;
    Ref<GridGroup> GridLayoutGroup;
    Ref<SubItem> SubItemTemplate;
    FIELDS(ScoreChangeText, BottomArea, GridLayoutGroup, SubItemTemplate)

    void Init();
    // Shows it without bonuses, and gives its height.
    float SetData(const SettlementDetail::Item& item);

private:
    float _emptyHeight = 0;
};

} // namespace Tovrin
