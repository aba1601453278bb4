#pragma once
#include "Zorvik/Scripts/Views/ZorvHomeView/Pager/BackGroundLands.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Transform.h"
#include "engine/ui/input/PointerHandler.h"

namespace Zorvik {

// A page of the pager.
class IFactionPageHandler {
public:
    virtual void OnPageFocus() = 0;
    virtual void OnPageUnFocus() = 0;
    virtual ZorvikDefines::EnumMBTIType CurrentMBTIType() const = 0;

protected:
    ~IFactionPageHandler() = default;
};

// The row of stages: one page in the centre, which has the focus, and its neighbours tilted at the sides. The pages are
// its children, so taps reach their keys, and drags climb up to it. Pages that are out of sight are switched off.
class StageSwipeController : public Component, public IDragHandler {
public:
    enum class EnumSwipeState { LeftLimit, Freedom, RightLimit };
    static constexpr double SlideDuration = 0.4;
    static constexpr float RotationAngle = 25;

    Vec2 cellSize{1125, 900};
    float spacingX = 80, verticalOffset = 0;
    // A page loses the focus this many steps from the centre, and gains it within the rest of a step.
    float unfocusThreshold = 0.8f;
    FIELDS(cellSize, spacingX, verticalOffset, unfocusThreshold)

    // Each page carries an IFactionPageHandler. The listener hears where the row is heading.
    void InitSwipeArea(std::vector<Ref<Transform>> pages, Ref<BackGroundLands> lands,
                       std::function<void(EnumSwipeState)> onSwipeStateChanged);
    // The pages on the way get no focus; the target gets it at the end, even if it has it already.
    void JumpToPage(int targetIndex);
    // Whether the row is then at its end.
    bool SlideToPrevious();
    bool SlideToNext();

    // Puts the row at rest on the current page at once. When forced, that gets the focus even if it has it already.
    void FinishPosition(bool forceFocus);
    // Places all pages: by their offset to the right of the current page's place of rest, or of the first page's.
    void LayoutPanels(float offset);
    void UpdateLayoutByTotalOffset(float totalOffset) { LayoutPanels(Step() * _currentIndex + totalOffset); }

    // During a jump, which the finger cannot stop.
    bool IsFocusLocked() const { return _isFocusLocked; }

private:
    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent& event) override;

    float Step() const { return cellSize.x + spacingX; }
    int LastIndex() const { return int(_panels.size()) - 1; }
    Ref<IFactionPageHandler> Page(int index) const { return _panels[index]->Get<IFactionPageHandler>(); }
    Tween AnimateTo(int targetIndex);
    void PlacePage(Ref<Transform> page, float distance);
    void FollowFocus(float virtualIndex);
    void MoveFocusTo(int index);
    void UpdateBackgrounds(float virtualIndex);

    static constexpr int NoPage = -1;
    std::vector<Ref<Transform>> _panels;
    Ref<BackGroundLands> _lands;
    std::function<void(EnumSwipeState)> _onSwipeStateChanged;
    int _currentIndex = 0, _lastFocusedIndex = NoPage;
    // From the current page's place of rest, to the right.
    float _dragOffset = 0, _dragOffsetAtPointerDown = 0;
    // The one that drags.
    std::optional<int> _finger;
    bool _isFocusLocked = false;
    Tween _offsetTween;
};

} // namespace Zorvik
