#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Event.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Transform.h"
#include "engine/ui/input/PointerHandler.h"

namespace Zorvik {

// Lays pages as wide as itself side by side, and turns them: by a swipe over it, one page at a time, or when told.
// Pages that are out of view are switched off.
class BossSwitchSlider : public Component, public IPressHandler, public IDragHandler {
public:
    Ease SlideEase = Ease::OutCubic;
    float dragTriggerThreshold = 150, dragFollowFactor = 1;
    FIELDS(SlideEase, dragTriggerThreshold, dragFollowFactor)

    // When a transition begins, also one to the page that it is on.
    Event<int> OnPageChanged;
    // When a finger comes down, and when a transition has ended.
    Event<int> OnFocusLost, OnFocusGained;

    void Initialize(std::vector<Ref<Transform>> pages);
    // During a transition only a jump is made.
    void SwitchTo(int index, bool animate);
    void SwitchNext() { SwitchBy(1); }
    void SwitchPrev() { SwitchBy(-1); }

private:
    void OnDisable() override;
    void OnPointerDown(const PointerEvent&) override;
    void OnDrag(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override;

    bool HasPage(int index) const { return index >= 0 && index < std::ssize(_characters); }
    void SwitchBy(int pages);
    void Transition(int target, bool animate);
    void Place(float offset);
    float PageWidth() const { return GetTransform()->Size().x; }

    std::vector<Ref<Transform>> _characters;
    int _currentPageIndex = 0;
    bool _isDragging = false;
    float _currentDragOffset = 0;
    Tween _currentTween;
};

} // namespace Zorvik
