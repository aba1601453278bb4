#pragma once
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/ScoreboardPanel/ScoreboardPanel.h"

namespace Tovrin {

// Brings one round's lines onto the user's score board. The total follows them, and the column scrolls once it is full.
class SubjectSettlementSyncAnimation {
public:
    void Init(Ref<ScoreboardPanel> scoreboardPanel);
    // Gives the seconds until the next line may come; 0 for one that is there already.
    float AddDisplayScoreItem(Ref<ScoreItem> scoreItem);
    // True the first time for each line.
    bool AddRecordScoreItemForSkillAnimation(Ref<ScoreItem> scoreItem);

private:
    void MakeRoom(const Sequence& entrance);

    Ref<ScoreboardPanel> _scoreboardPanel;
    std::vector<Ref<ScoreItem>> _scoreItemList, _scoreItemAnimationList;
    int64_t _totalScore = 0;
    // From the column's top to the end of the newest line, and to the first line that has not scrolled away.
    float _curHeight = 0, _moveDistance = 0, _spacing = 0;
    size_t _firstVisible = 0;
};

} // namespace Tovrin
