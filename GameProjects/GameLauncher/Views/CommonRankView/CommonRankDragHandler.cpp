/*
 * Decides by a finger's first movement whether a drag turns the page or scrolls the list. A
 * sideways one switches the ScrollView off and holds and pulls the strip; the release switches it
 * on again and hands the whole distance to Swiped. An upright one is left to the list, which is
 * stopped at the release if it is slow.
 */
#include "GameLauncher/Views/CommonRankView/CommonRankDragHandler.h"
#include "GameLauncher/Common/View/PageSwipe.h"
#include <cmath>

namespace GameLauncher {

// In the strip's frame, which stands still while the board moves.
Vec2 CommonRankDragHandler::PointerOf(const PointerEvent& event) const {
    return event.PositionIn(*Strip->GetTransform()).value_or(_lastDragPosition);
}

void CommonRankDragHandler::OnBeginDrag(const PointerEvent& event) {
    auto start = event.PressPositionIn(*Strip->GetTransform());
    // The first finger owns the drag until its release; a second is ignored meanwhile.
    if (_finger || !start) return;
    _finger = event.finger;
    _dragStartPosition = _lastDragPosition = *start;
    Vec2 movement = PointerOf(event) - *start;
    _isHorizontalDrag = std::abs(movement.x) > std::abs(movement.y);
    if (!_isHorizontalDrag) return;
    Get<ScrollView>()->SetEnabled(false);
    Strip->Hold();
}

void CommonRankDragHandler::OnDrag(const PointerEvent& event) {
    if (_finger != event.finger || !_isHorizontalDrag) return;
    Vec2 pointer = PointerOf(event);
    // Pulls by the step since the last event, not by the whole distance.
    Strip->Pull(pointer.x - std::exchange(_lastDragPosition, pointer).x);
}

void CommonRankDragHandler::OnEndDrag(const PointerEvent& event) {
    if (_finger != event.finger) return;
    _finger.reset();
    auto list = Get<ScrollView>();
    if (std::exchange(_isHorizontalDrag, false)) {
        list->SetEnabled(true);
        Swiped(PageSwipe::Turn(PointerOf(event).x - _dragStartPosition.x, needChangeOffsetX));
    } else if (std::abs(list->Velocity().y) <= verticalScrollViewStopThreshold) {
        list->StopMovement();
    }
}

// A board that is hidden under the finger never hears of the release.
void CommonRankDragHandler::OnDisable() {
    _finger.reset();
    if (std::exchange(_isHorizontalDrag, false)) Get<ScrollView>()->SetEnabled(true);
}

} // namespace GameLauncher
