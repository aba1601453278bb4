#pragma once
#include "GameLauncher/Views/CommonRankView/RankStrip.h"

namespace GameLauncher {

// Stands beside a board's ScrollView. A drag that begins sideways it takes away from that, and pulls the strip.
class CommonRankDragHandler : public Component, public IDragHandler {
public:
    Ref<RankStrip> Strip;
    // In layout units: how far a swipe must go to turn the page, and the speed up to which a list stops at the release.
    float needChangeOffsetX = 200, verticalScrollViewStopThreshold = 200;
    FIELDS(Strip, needChangeOffsetX, verticalScrollViewStopThreshold)

    // At the release: -1 for the page before, 1 for the next, 0 for a swipe that was too short.
    Event<int> Swiped;

private:
    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent& event) override;
    void OnDisable() override;

    Vec2 PointerOf(const PointerEvent& event) const;

    std::optional<int> _finger;
    bool _isHorizontalDrag = false;
    Vec2 _dragStartPosition, _lastDragPosition;
};

} // namespace GameLauncher
