#pragma once
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/ScoreboardPanel/ScoreItem.h"
#include <deque>

namespace Tovrin {

class MiniScoreboard;

// Moves the lines of a mini scoreboard: each slides in from the side and pushes the others up, and the oldest out.
class DanmakuQueueAnim : public Component {
public:
    int maxShowNum = 2;
    float moveDistance = 300, verticalSpacing = 60;
    // -1 is from the left.
    int moveDirection = -1;
    FIELDS(maxShowNum, moveDistance, verticalSpacing, moveDirection)

    // For each round. All its tweens have that id.
    void InitializeDanmakus(Ref<MiniScoreboard> miniScoreboard, EnumViewAnimName animName);
    void StopDanmakuAnim() { Board::Kill(_enumViewAnimName); }
    // Gives the seconds until the next line may come; 0 for one that has been shown.
    float AddDisplayScoreItem(Ref<ScoreItem> scoreItem);
    // True the first time for each line.
    bool AddRecordScoreItemForSkillAnimation(Ref<ScoreItem> scoreItem);
    // The visible lines fade, the oldest first.
    void StartDisappearAllDanmakus();

private:
    static constexpr double MoveTime = 0.2;

    std::vector<Ref<ScoreItem>> _scoreItemList, _scoreItemAnimationList;
    // Oldest first.
    std::deque<Ref<ScoreItem>> _visible;
    EnumViewAnimName _enumViewAnimName = EnumViewAnimName::PlayScoreboardAnimation_Other;
    Vec2 _originalPosition;
};

} // namespace Tovrin
