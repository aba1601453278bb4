/*
 * Splits a drag on a page between two scroll views by switching one of them off once the direction
 * is known. The first finger owns the drag from OnBeginDrag until LeaveDrag, which also runs when
 * the component is disabled. A horizontal drag pulls the row along and at its end asks the board
 * to turn the page; a vertical one is left to the text's own scroll view.
 */
#include "GameLauncher/Views/BaseNoticeView/NoticeContentListDragHandler.h"
#include "GameLauncher/Common/View/PageSwipe.h"
#include "GameLauncher/Views/BaseNoticeView/BaseNoticeMediator.h"
#include "foundation/Log.h"
#include <cmath>

namespace GameLauncher {

void NoticeContentListDragHandler::OnBeginDrag(const PointerEvent& event) {
    if (_finger) return;
    _finger = event.finger;
    _direction = Direction::Undecided;
    _dragStartPosition = _lastDragPosition = PositionOf(event);
    // The last drag may have ended slowly and switched this off.
    verticalScrollView->Inertia = true;
}

void NoticeContentListDragHandler::OnDrag(const PointerEvent& event) {
    if (_finger != event.finger) return;
    Vec2 position = PositionOf(event), way = position - _dragStartPosition;
    if (_direction == Direction::Undecided) {
        // An event without movement decides nothing. After that the larger part wins and a tie
        // scrolls the text: (3, 3) counts as vertical.
        if (way == Vec2{}) return;
        _direction = std::abs(way.x) > std::abs(way.y) ? Direction::Horizontal : Direction::Vertical;
        (_direction == Direction::Horizontal ? verticalScrollView : horizontalScrollView)->SetEnabled(false);
    }
    if (_direction == Direction::Horizontal) PageSwipe::Pull(*horizontalScrollView, position.x - _lastDragPosition.x);
    _lastDragPosition = position;
}

void NoticeContentListDragHandler::OnEndDrag(const PointerEvent& event) {
    // Also true once LeaveDrag has cleared the finger, so an end that arrives after disabling is
    // ignored.
    if (_finger != event.finger) return;
    // Both lists are enabled again before either is stopped. The direction survives this call and
    // is still needed below.
    LeaveDrag();
    if (_direction == Direction::Horizontal) {
        horizontalScrollView->StopMovement();
        TurnPage(PositionOf(event).x - _dragStartPosition.x);
    } else if (std::abs(verticalScrollView->Velocity().y) <= verticalScrollViewStopThreshold) {
        verticalScrollView->Inertia = false;
        verticalScrollView->StopMovement();
    }
}

// In the row's frame, which stands still while the pages move.
Vec2 NoticeContentListDragHandler::PositionOf(const PointerEvent& event) const {
    // A point that cannot be placed in the viewport counts as no movement since the last one.
    return event.PositionIn(*horizontalScrollView->Viewport()).value_or(_lastDragPosition);
}

void NoticeContentListDragHandler::TurnPage(float distance) {
    auto view = Owner()->GetInParents<BaseNoticeView>();
    if (!view) return Log::Error(this, "GetComponentInParent BaseNoticeView failed!");
    auto board = view->Mediator().As<BaseNoticeMediator>();
    if (!board) return Log::Error(this, "get BaseNoticeMediator failed!");
    board->OnListScroll(PageSwipe::Turn(distance, needChangeOffsetX));
}

void NoticeContentListDragHandler::LeaveDrag() {
    _finger.reset();
    // Disabling may come when a list is no longer there.
    for (auto list : {horizontalScrollView, verticalScrollView})
        if (list) list->SetEnabled(true);
}

} // namespace GameLauncher
