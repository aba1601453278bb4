#pragma once
#include "engine/ui/controls/Scrollbar.h"

namespace Engine {

// What happens at the content's ends.
ENUM(ScrollEnds, Unrestricted, Elastic, Clamped)
// The last also gives a hidden bar's room to the viewport, where both are children of the scroll view.
ENUM(ScrollbarVisibility, Permanent, AutoHide, AutoHideAndExpandViewport)

// Moves a content behind a viewport with finger and wheel, in real time. Disabling it ends a drag and all motion.
// Its pointer handlers are public, for those who forward events to it.
class ScrollView : public Component, public IDragHandler, public IWheelHandler {
public:
    // A horizontal view also switches Vertical off.
    bool Horizontal = false, Vertical = true;
    ScrollEnds Ends = ScrollEnds::Elastic;
    // The smoothing time of the way back from beyond an end, in seconds.
    float Elasticity = 0.1f;
    bool Inertia = true;
    // The share of its speed that a flick keeps after a second.
    float DecelerationRate = 0.135f;
    // Layout units for a notch of the wheel.
    float WheelStep = 90;
    ScrollbarVisibility HorizontalScrollbarVisibility = ScrollbarVisibility::AutoHide;
    ScrollbarVisibility VerticalScrollbarVisibility = ScrollbarVisibility::AutoHide;
    // Between a bar and the viewport that has made room for it.
    float HorizontalScrollbarSpacing = 0, VerticalScrollbarSpacing = 0;

    // With the normalized position, late in each frame in which the content has moved or a size has changed.
    Event<Vec2> ValueChanged;
    // With that position, in the first quiet frame and whenever a movement has ended elsewhere than the one before.
    Event<Vec2> CameToRest;
    Event<> DragBegan, Dragged, DragEnded;

    // Unless set, the viewport is the own rectangle and the content, which must lie below it, is its first child.
    // The viewport is given a clip and catches touches between the content's graphics.
    Ref<Transform> Viewport() const { return _viewport ? _viewport : GetTransform(); }
    void SetViewport(Ref<Transform> viewport) { _viewport = viewport; }
    Ref<Transform> Content() const;
    void SetContent(Ref<Transform> content) { _content = content; }
    // Either may be absent.
    void SetScrollbars(Ref<Scrollbar> horizontal, Ref<Scrollbar> vertical);

    // (0, 0) shows the content's lower left corner, (1, 1) its upper right. All of these do pending layout first;
    // the setters move the content at once and stop its motion on that axis.
    Vec2 NormalizedPosition() const;
    void SetNormalizedPosition(Vec2 position);
    void SetHorizontalNormalizedPosition(float position) { SetNormalized(0, position); }
    void SetVerticalNormalizedPosition(float position) { SetNormalized(1, position); }

    // Layout units a second.
    Vec2 Velocity() const { return _velocity; }
    void SetVelocity(Vec2 velocity) { _velocity = velocity; }
    // Ends a flick and a glide.
    void StopMovement();
    // Eases the content to this anchored position, from the next late update on. A finger does not stop it.
    void GlideTo(Vec2 position, float seconds);
    bool IsGliding() const { return _glide.has_value(); }
    bool IsDragging() const { return _finger.has_value(); }
    // Moves the content without disturbing a drag or a flick: for making up for a change inside it.
    void ShiftContent(Vec2 distance);

    void OnTouched(const PointerEvent&) override { _velocity = {}; }
    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent& event) override;
    void OnWheel(const PointerEvent& event) override;

    FIELDS(_viewport, _content, Horizontal, Vertical, Ends, Elasticity, Inertia, DecelerationRate, WheelStep,
           _horizontalScrollbar, _verticalScrollbar, HorizontalScrollbarVisibility, VerticalScrollbarVisibility,
           HorizontalScrollbarSpacing, VerticalScrollbarSpacing)

protected:
    void Awake() override;
    void OnDisable() override;
    void LateUpdate() override;

private:
    // In the viewport's space. A content smaller than the view counts as grown to its size, about its pivot.
    struct Boxes {
        Rect view;
        Vec2 contentMin, contentMax;
        bool operator==(const Boxes&) const = default;

        // How far the content can move; 0 when it fits.
        float Travel(int axis) const;
        Vec2 Normalized() const;
    };

    struct Glide {
        Vec2 end;
        float duration, elapsed = 0;
    };

    Boxes MeasureBoxes() const;
    bool Scrolls(int axis) const { return axis ? Vertical : Horizontal; }
    // What would bring the content back between its ends after this move.
    Vec2 WayBack(const Boxes& boxes, Vec2 move) const;
    void MoveContentTo(Vec2 position);
    void SetNormalized(int axis, float position);
    void Coast(float seconds);
    void FollowFinger(float seconds);
    void GlideOn(float seconds);
    void ReportRest();
    Ref<Scrollbar> Bar(int axis) const { return axis ? _verticalScrollbar : _horizontalScrollbar; }
    ScrollbarVisibility Visibility(int axis) const;
    void MakeRoomForScrollbars();
    void ShowScrollbars(const Boxes& boxes);

    Ref<Transform> _viewport, _content;
    Ref<Scrollbar> _horizontalScrollbar, _verticalScrollbar;
    Subscriptions _scrollbarListeners;

    Vec2 _velocity;
    std::optional<int> _finger;
    Vec2 _pointerStart, _contentStart, _lastPosition;
    std::optional<Glide> _glide;
    Boxes _reported;
    std::optional<Vec2> _lastRest;
    // The version of the content's transform when it was last found at rest.
    std::optional<uint32_t> _restingVersion;
};

} // namespace Engine
