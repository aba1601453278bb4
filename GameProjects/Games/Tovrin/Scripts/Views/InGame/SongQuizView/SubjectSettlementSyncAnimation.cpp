/*
 * Brings score lines onto the board one by one while the total and the scroll position keep step
 * with them. Init has to run first, because it supplies the panel, the top padding and the spacing
 * that the height sums build on. AddDisplayScoreItem plays a line's entrance as one sequence, and
 * MakeRoom adds the fading and sliding of older lines to that same sequence.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/SubjectSettlementSyncAnimation.h"
#include "engine/ui/layout/LineGroup.h"
#include <algorithm>
#include <climits>

namespace Tovrin {

void SubjectSettlementSyncAnimation::Init(Ref<ScoreboardPanel> scoreboardPanel) {
    _scoreboardPanel = scoreboardPanel;
    auto column = scoreboardPanel->ScoreColumnGroup->Get<ColumnGroup>();
    _curHeight = column->Padding().top;
    _spacing = column->Spacing();
    column->GetTransform()->SetAnchoredPosition({});
}

float SubjectSettlementSyncAnimation::AddDisplayScoreItem(Ref<ScoreItem> scoreItem) {
    if (std::ranges::count(_scoreItemList, scoreItem)) return 0;
    _scoreItemList.push_back(scoreItem);
    scoreItem->SetPlayAnimState(true);
    // A skill line carries the whole new total and replaces the sum: scores of 30 and 20 give 50,
    // then a skill line with a final score of 80 gives 80, not 130.
    _totalScore = scoreItem->IsSkill() ? scoreItem->FinalScore() : _totalScore + scoreItem->Score();
    _scoreboardPanel->SetTotalScore(int(std::clamp<int64_t>(_totalScore, INT_MIN, INT_MAX)));

    auto entrance = Board::NewSequence(scoreItem, EnumViewAnimName::PlayScoreboardAnimation);
    entrance.Insert(0, Tweens::Fade(scoreItem->Content, 1, 0.3).From(0))
        .Insert(0, Tweens::Scale(scoreItem, 1.1, 0.3).From(0).SetEase(Ease::OutBack, 2))
        .Insert(0.3, Tweens::Scale(scoreItem, 1, 0.1));
    _curHeight += scoreItem->Height() + _spacing;
    MakeRoom(entrance);
    return 0.3f;
}

void SubjectSettlementSyncAnimation::MakeRoom(const Sequence& entrance) {
    // The spacing below the newest line does not count. Without padding, three lines of 100 with
    // spacing 10 make 330; a view of 250 leaves an overhang of 70, so one line goes and the column
    // moves 110.
    float overhang = _curHeight - _spacing - _scoreboardPanel->ScrollView->Size().y;
    if (overhang <= _moveDistance) return;
    // The newest line stays even if it alone is taller than the view.
    while (_moveDistance < overhang && _firstVisible + 1 < _scoreItemList.size()) {
        auto leaving = _scoreItemList[_firstVisible++];
        _moveDistance += leaving->Height() + _spacing;
        entrance.Insert(0, Tweens::Fade(leaving->Content, 0, 0.15));
    }
    entrance.Insert(0, Tweens::SlideY(_scoreboardPanel->ScoreColumnGroup, _moveDistance, 0.45));
}

bool SubjectSettlementSyncAnimation::AddRecordScoreItemForSkillAnimation(Ref<ScoreItem> scoreItem) {
    if (std::ranges::count(_scoreItemAnimationList, scoreItem)) return false;
    _scoreItemAnimationList.push_back(scoreItem);
    return true;
}

} // namespace Tovrin
