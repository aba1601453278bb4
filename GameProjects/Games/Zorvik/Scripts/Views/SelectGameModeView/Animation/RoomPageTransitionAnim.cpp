/*
 * Moves the select screen between the level page and the room by describing each direction as one
 * PageMove. FadePages and Raise serve both directions through isRoom, and the boss and its name
 * are moved along with them. Awake has to run before a play, since Raise needs the places recorded
 * there.
 */
#include "Zorvik/Scripts/Views/SelectGameModeView/Animation/RoomPageTransitionAnim.h"

namespace Zorvik {

void RoomPageTransitionAnim::Awake() {
    // Read before the items are lowered below. An empty item still gets an entry, so that the
    // indices of both lists match.
    for (auto& item : moveUpAndShowList) _moveUpTargetPositions.push_back(item ? item->AnchoredPosition() : Vec2());
    ApplyPreRoomState();
}

void RoomPageTransitionAnim::PlayForward(Ref<Transform> boss, BossPose pose, bool playAnimation) {
    // Puts the rising items at their low, transparent start at once, so they rise the full way
    // even when a reverse was stopped halfway.
    PageMove sink(_currentSequence, this, false);
    Raise(sink, false);

    PageMove move(_currentSequence, this, playAnimation);
    FadePages(move, true);
    Raise(move, true);
    move.Pose(boss, pose, BossMoveDuration, BossMoveEase);
    _label.Follow(move, pose, BossMoveDuration, BossMoveEase);
}

void RoomPageTransitionAnim::PlayReverse(const std::vector<Ref<Transform>>& bosses, BossPose pose, bool playAnimation) {
    PageMove move(_currentSequence, this, playAnimation);
    FadePages(move, false);
    Raise(move, false);
    for (auto& boss : bosses) move.Pose(boss, pose, BossMoveDuration, BossMoveEase);
    // ApplyPreRoomState passes no bosses and a zero pose, which must not move the name.
    if (!bosses.empty()) _label.Follow(move, pose, BossMoveDuration, BossMoveEase);
}

void RoomPageTransitionAnim::FadePages(PageMove& move, bool isRoom) {
    move.Fade(directHideList, !isRoom, FadeFastDuration, FadeEase);
    move.Fade(directShowList, isRoom, FadeFastDuration, FadeEase);
    move.Switch(hideAndInactiveList, !isRoom, FadeFastDuration, FadeEase);
}

void RoomPageTransitionAnim::Raise(PageMove& move, bool isRoom) {
    for (size_t i = 0; i < moveUpAndShowList.size(); i++) {
        // In the room an item stands at its recorded place, otherwise 180 below it.
        auto place = _moveUpTargetPositions[i] - Vec2{0, isRoom ? 0 : MoveUpOffsetY};
        // Each item starts 0.1 seconds after the one before: the third runs from 0.2 to 0.62.
        move.Slide(moveUpAndShowList[i], place, MoveUpDuration, MoveUpEase, i * MoveUpStagger);
        move.Fade({moveUpAndShowList[i]}, isRoom, MoveUpDuration, FadeEase, i * MoveUpStagger);
    }
}

} // namespace Zorvik
