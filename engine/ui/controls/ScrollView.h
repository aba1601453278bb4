#pragma once
#include "engine/ui/controls/Scrollbar.h"

namespace Engine {

// What happens at the content's ends.
ENUM(ScrollEnds, Unrestricted, Elastic, Clamped)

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
    bool HideIdleScrollbars = true;

    // With the normalized position, late in each frame in which the content has moved or a size has changed.
    Event<Vec2> ValueChanged;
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
    void StopMovement() { _velocity = {}; }
    bool IsDragging() const { return _finger.has_value(); }
    // Moves the content without disturbing a drag or a flick: for making up for a change inside it.
    void ShiftContent(Vec2 distance);

    void OnTouched(const PointerEvent&) override { StopMovement(); }
    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent& event) override;
    void OnWheel(const PointerEvent& event) override;

    FIELDS(_viewport, _content, Horizontal, Vertical, Ends, Elasticity, Inertia, DecelerationRate, WheelStep,
           _horizontalScrollbar, _verticalScrollbar, HideIdleScrollbars)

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

    Boxes MeasureBoxes() const;
    bool Scrolls(int axis) const { return axis ? Vertical : Horizontal; }
    // What would bring the content back between its ends after this move.
    Vec2 WayBack(const Boxes& boxes, Vec2 move) const;
    void MoveContentTo(Vec2 position);
    void SetNormalized(int axis, float position);
    void Coast(float seconds);
    void FollowFinger(float seconds);
    void ShowScrollbars(const Boxes& boxes);

    Ref<Transform> _viewport, _content;
    Ref<Scrollbar> _horizontalScrollbar, _verticalScrollbar;
    Subscriptions _scrollbarListeners;

    Vec2 _velocity;
    std::optional<int> _finger;
    Vec2 _pointerStart, _contentStart, _lastPosition;
    Boxes _reported;
    // The version of the content's transform when it was last found at rest.
    std::optional<uint32_t> _restingVersion;
};

} // namespace Engine
