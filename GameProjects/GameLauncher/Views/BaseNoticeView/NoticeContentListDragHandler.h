#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/ui/controls/ScrollView.h"

namespace GameLauncher {

// Sits before the scroll view of a notice's page, and decides by the first movement of each drag whether it scrolls
// the text or turns the page. Distances are layout units.
class NoticeContentListDragHandler : public Component, public IDragHandler {
public:
    // The row of pages, and this page's text.
    Ref<ScrollView> horizontalScrollView, verticalScrollView;
    // A shorter swipe does not turn the page.
    float needChangeOffsetX = 200;
    // A text that is let go at no more than this speed stops dead.
    float verticalScrollViewStopThreshold = 200;
    FIELDS(horizontalScrollView, verticalScrollView, needChangeOffsetX, verticalScrollViewStopThreshold)

private:
    enum class Direction { Undecided, Horizontal, Vertical };

    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent& event) override;
    void OnDisable() override { LeaveDrag(); }

    Vec2 PositionOf(const PointerEvent& event) const;
    void TurnPage(float distance);
    void LeaveDrag();

    // The one that drags; other fingers are ignored.
    std::optional<int> _finger;
    Direction _direction = Direction::Undecided;
    Vec2 _dragStartPosition, _lastDragPosition;
};

} // namespace GameLauncher
