#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/motion/Tween.h"
#include "engine/ui/controls/ScrollView.h"

namespace Zorvik {

// Pages side by side, each as wide as this object, which a drag or a call moves on.
class GallerySwitchSlider : public Component {
public:
    static constexpr double SnapDuration = 0.3;

    // From the left.
    std::vector<Ref<Transform>> Pages;
    // A drag that goes further turns the page without waiting for the finger to lift.
    float dragTriggerThreshold = 150, dragFollowFactor = 1;
    FIELDS(Pages, dragTriggerThreshold, dragFollowFactor)

    // With the new index, when the move to another page begins.
    Event<int> OnPageChanged;

    // While it moves, only a switch without animation is obeyed.
    void SwitchTo(int index, bool animate);
    void HandleBeginDrag(const PointerEvent& event);
    void HandleDrag(const PointerEvent& event);
    void HandleEndDrag();

private:
    void OnEnable() override { SetOffset(0); }
    void OnRectSizeChanged() override { SetOffset(_currentDragOffset); }
    void StartTransition(int target, bool immediate);
    void SetOffset(float offset);
    float FingerX(const PointerEvent& event) const { return event.PositionIn(*GetTransform()).value_or(Vec2()).x; }
    bool HasPage(int index) const { return index >= 0 && index < int(Pages.size()); }

    int _currentPageIndex = 0;
    float _currentDragOffset = 0;
    // While a drag moves the pages.
    std::optional<float> _dragStartX;
    Tween _currentTween;
};

// On the viewport of a page, where it gets the drags before the page's scroll view: sideways ones go to the slider.
class GallerySwipeInterceptor : public Component, public IDragHandler {
    void OnTouched(const PointerEvent& event) override { Scroll()->OnTouched(event); }
    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent& event) override;
    Ref<ScrollView> Scroll() const { return Owner()->GetInParents<ScrollView>(); }
    Ref<GallerySwitchSlider> Slider() const { return Owner()->GetInParents<GallerySwitchSlider>(); }

    bool _isSideways = false;
};

} // namespace Zorvik
