/*
 * Stacks score lines and moves them with tweens that share one id, so that StopDanmakuAnim can end
 * them together. InitializeDanmakus has to come first in a round, as it forgets the earlier lines
 * and takes the resting place from the template.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/ScoreboardPanel/DanmakuQueueAnim.h"
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/ScoreboardPanel/MiniScoreboard.h"
#include <algorithm>

namespace Tovrin {

void DanmakuQueueAnim::InitializeDanmakus(Ref<MiniScoreboard> miniScoreboard, EnumViewAnimName animName) {
    _scoreItemList.clear();
    _scoreItemAnimationList.clear();
    _visible.clear();
    _enumViewAnimName = animName;
    _originalPosition = miniScoreboard->ScoreItemTemplate->GetTransform()->AnchoredPosition();
    StopDanmakuAnim();
}

float DanmakuQueueAnim::AddDisplayScoreItem(Ref<ScoreItem> scoreItem) {
    if (std::ranges::count(_scoreItemList, scoreItem)) return 0;
    _scoreItemList.push_back(scoreItem);

    auto move = Board::NewSequence(this, _enumViewAnimName);
    // The oldest line goes highest: two visible lines at a spacing of 60 move to 120 and 60 above
    // the origin, which stays free for the new one.
    float y = _originalPosition.y + verticalSpacing * _visible.size();
    for (auto& line : _visible) {
        move.Insert(0, Tweens::SlideY(line, y, MoveTime));
        y -= verticalSpacing;
    }
    if (std::ssize(_visible) >= maxShowNum) {
        move.Insert(0, Tweens::Fade(_visible.front()->Content, 0, MoveTime));
        _visible.pop_front();
    }
    Vec2 side = _originalPosition + Vec2{moveDistance * moveDirection, 0};
    move.Insert(0, Tweens::Slide(scoreItem, _originalPosition, MoveTime).From(side))
        .Insert(0, Tweens::Fade(scoreItem->Content, 1, MoveTime).From(0));
    _visible.push_back(scoreItem);
    // Longer than MoveTime, so the line rests for 0.1 seconds before the next pushes it.
    return 0.3f;
}

bool DanmakuQueueAnim::AddRecordScoreItemForSkillAnimation(Ref<ScoreItem> scoreItem) {
    if (std::ranges::count(_scoreItemAnimationList, scoreItem)) return false;
    _scoreItemAnimationList.push_back(scoreItem);
    return true;
}

void DanmakuQueueAnim::StartDisappearAllDanmakus() {
    auto exit = Board::NewSequence(this, _enumViewAnimName);
    double start = 0;
    // Empties the queue at once, so a line added during the fade starts a new stack.
    for (auto& line : std::exchange(_visible, {})) {
        exit.Insert(start, Tweens::Fade(line->Content, 0, MoveTime));
        start += 0.1;
    }
}

} // namespace Tovrin
