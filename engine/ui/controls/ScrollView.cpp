/*
 * Moves a content behind a viewport by finger, wheel, scrollbar, glide, inertia and spring. The
 * pointer handlers place the content and note the drag, while LateUpdate advances speed and glide,
 * fits the scrollbars and reports changes. MeasureBoxes gives both rectangles in the viewport's
 * space, and WayBack derives from them how far a movement would leave the ends. When the content
 * has stopped, LateUpdate only reports the rest until its version changes.
 */
#include "engine/ui/controls/ScrollView.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/graphics/Graphic.h"
#include "engine/ui/graphics/Mask.h"
#include "engine/ui/layout/Layout.h"
#include <cmath>

namespace Engine {

namespace {

// Distances and speeds below these count as none.
constexpr float Tolerance = 0.01f;
constexpr float RestingSpeed = 3;

// How far the content follows a finger that is this far beyond an end.
float Stretched(float distance, float viewSize) {
    if (viewSize <= 0) return 0;
    // Nears the view's size without reaching it: 100 beyond the end of a view of 400 gives about
    // 48.
    return std::copysign((1 - 1 / (std::abs(distance) * 0.55f / viewSize + 1)) * viewSize, distance);
}

// One step of a critically damped spring that is `distance` from its rest; answers the movement.
float SpringStep(float distance, float& velocity, float smoothTime, float seconds) {
    float rate = 2 / std::max(smoothTime, 1e-4f);
    float decay = std::exp(-rate * seconds);
    // The spring's exact solution, so the path does not depend on the frame rate. From 100 away at
    // no speed, with a smooth time of 0.1, a step of 0.05 seconds moves by about 26.
    float drive = (velocity - rate * distance) * seconds;
    velocity = (velocity - rate * drive) * decay;
    float left = (distance - drive) * decay;
    // Once it would pass its rest, or is near and slow enough, it goes there exactly and stops.
    if (left * distance > 0 && (std::abs(left) > 0.1f || std::abs(velocity) > RestingSpeed)) return distance - left;
    velocity = 0;
    return distance;
}

// Over its parent along one axis, less a gap at the lower and at the higher end.
void Stretch(Transform& rectangle, int axis, float lowGap, float highGap) {
    Vec2 min = rectangle.AnchorMin(), max = rectangle.AnchorMax();
    // Read before the anchors change, so that the offsets of the other axis are put back as they
    // were.
    Vec2 low = rectangle.OffsetMin(), high = rectangle.OffsetMax();
    min[axis] = 0;
    max[axis] = 1;
    low[axis] = lowGap;
    high[axis] = -highGap;
    rectangle.SetAnchors(min, max);
    rectangle.SetOffsets(low, high);
}

} // namespace

float ScrollView::Boxes::Travel(int axis) const {
    float travel = (contentMax - contentMin - view.Size())[axis];
    return travel > Tolerance ? travel : 0;
}

Vec2 ScrollView::Boxes::Normalized() const {
    // A content that fits is at its top left.
    Vec2 position{0, 1};
    // 0 is the left or bottom end, 1 the right or top one. A content from -600 to 400 behind a
    // view from 0 to 400 has a travel of 600 and stands at 1.
    for (int axis : {0, 1})
        if (Travel(axis) > 0) position[axis] = (view.Min() - contentMin)[axis] / Travel(axis);
    return position;
}

Ref<Transform> ScrollView::Content() const {
    if (_content) return _content;
    auto first = Viewport()->Owner()->Child(0);
    return first ? first->GetTransform() : nullptr;
}

void ScrollView::SetScrollbars(Ref<Scrollbar> horizontal, Ref<Scrollbar> vertical) {
    _horizontalScrollbar = horizontal;
    _verticalScrollbar = vertical;
    _scrollbarListeners.Dispose();
    for (int axis : {0, 1}) {
        if (auto bar = Bar(axis))
            _scrollbarListeners += bar->ValueChanged.Subscribe([this, axis](float at) { SetNormalized(axis, at); });
    }
    // An empty report and no resting version make the next update run in full and set up the new
    // bars.
    _reported = {};
    _restingVersion.reset();
}

Vec2 ScrollView::NormalizedPosition() const {
    // Sizes that wait for a layout would give a stale position.
    Layout::Flush();
    return Content() ? MeasureBoxes().Normalized() : Vec2{};
}

void ScrollView::SetNormalizedPosition(Vec2 position) {
    for (int axis : {0, 1}) SetNormalized(axis, position[axis]);
}

void ScrollView::SetNormalized(int axis, float position) {
    if (!Content()) return;
    // An inactive content has no layout pending.
    Owner()->ActiveInScene() ? Layout::Flush() : Layout::Rebuild(Content());
    Boxes boxes = MeasureBoxes();
    Vec2 move;
    // With a travel of 600 and the content's low edge 600 below the view's, a position of 0.5
    // moves it by 600 - 300 = 300.
    move[axis] = (boxes.view.Min() - boxes.contentMin)[axis] - position * boxes.Travel(axis);
    if (std::abs(move[axis]) > Tolerance) ShiftContent(move);
    _velocity[axis] = 0;
    _glide.reset();
}

void ScrollView::StopMovement() {
    _velocity = {};
    _glide.reset();
}

void ScrollView::GlideTo(Vec2 position, float seconds) {
    // Otherwise the old speed would carry on after the glide. The end is taken as given, without
    // regard to the content's limits.
    _velocity = {};
    _glide = Glide{position, seconds};
}

void ScrollView::ShiftContent(Vec2 distance) {
    Content()->SetAnchoredPosition(Content()->AnchoredPosition() + distance);
    // The drag's origin and the last position move along, so that the finger holds the content at
    // its new place and FollowFinger does not take the shift for speed.
    _contentStart += distance;
    _lastPosition += distance;
}

void ScrollView::OnBeginDrag(const PointerEvent& event) {
    auto pointer = event.PositionIn(*Viewport());
    if (!ActiveAndEnabled() || !Content() || !pointer) return;
    _finger = event.finger;
    _pointerStart = *pointer;
    _contentStart = _lastPosition = Content()->AnchoredPosition();
    DragBegan();
}

void ScrollView::OnDrag(const PointerEvent& event) {
    auto pointer = event.PositionIn(*Viewport());
    if (_finger != event.finger || !Content() || !pointer) return;
    Boxes boxes = MeasureBoxes();
    // Reckoned from the start of the drag, not from the last event, so that a stretched content
    // returns by the way the finger came.
    Vec2 wanted = _contentStart + *pointer - _pointerStart;
    Vec2 back = WayBack(boxes, wanted - Content()->AnchoredPosition());
    // This is exactly at the end. An elastic view then gives back a part: a finger 100 too far in
    // a view of 400 leaves the content about 48 beyond.
    Vec2 position = wanted + back;
    if (Ends == ScrollEnds::Elastic)
        position -= {Stretched(back.x, boxes.view.width), Stretched(back.y, boxes.view.height)};
    MoveContentTo(position);
    Dragged();
}

void ScrollView::OnEndDrag(const PointerEvent& event) {
    if (_finger != event.finger) return;
    _finger.reset();
    DragEnded();
}

void ScrollView::OnWheel(const PointerEvent& event) {
    if (!ActiveAndEnabled() || !Content()) return;
    Vec2 move = -event.wheel * WheelStep;
    // Most mice have one wheel, which then serves a horizontal view too.
    if (!Vertical && std::abs(move.y) > std::abs(move.x)) move.x = -move.y;
    StopMovement();
    // The wheel stops at the ends even in an elastic view; only unrestricted ends let it pass.
    MoveContentTo(Content()->AnchoredPosition() + move + WayBack(MeasureBoxes(), move));
}

void ScrollView::Awake() {
    Viewport()->GetOrAdd<RectMask>();
    Viewport()->GetOrAdd<Graphic>();
    SetScrollbars(_horizontalScrollbar, _verticalScrollbar);
}

void ScrollView::OnDisable() {
    // Drops the drag without DragEnded, so that no finger from before is still held when the view
    // is enabled again.
    _finger.reset();
    StopMovement();
}

void ScrollView::LateUpdate() {
    auto content = Content();
    if (!content) return;
    Layout::Flush();
    bool still = !IsDragging() && !IsGliding() && _velocity == Vec2{};
    if (still && _restingVersion == content->Version()) return ReportRest();

    MakeRoomForScrollbars();
    // Noted before the content moves, so that a version changed by this pass leads to another one.
    // A held content has no resting version.
    _restingVersion = IsDragging() ? std::nullopt : std::optional(content->Version());
    if (float seconds = frame.RealDeltaTime(); IsGliding())
        GlideOn(seconds);
    else if (seconds > 0)
        IsDragging() ? FollowFinger(seconds) : Coast(seconds);
    else
        _restingVersion.reset();

    Boxes boxes = MeasureBoxes();
    // Stored before the listeners run, and equal boxes tell nobody.
    if (std::exchange(_reported, boxes) == boxes) return;
    ShowScrollbars(boxes);
    ValueChanged(boxes.Normalized());
}

// Through local positions, which stay exact however the panel around is scaled.
ScrollView::Boxes ScrollView::MeasureBoxes() const {
    auto content = Content(), viewport = Viewport();
    Vec2 size = content->Size(), pivot = content->Pivot();
    // Relative to the pivot: a size of 200 with a pivot of 0.25 reaches from -50 to 150. The loop
    // then carries both corners up through each parent to the viewport.
    Boxes boxes{viewport->LocalRect(), -size * pivot, size * (Vec2{1, 1} - pivot)};
    for (auto step = content; step && step != viewport; step = step->Parent()) {
        for (Vec2* corner : {&boxes.contentMin, &boxes.contentMax})
            *corner = *corner * step->LocalScale().XY() + step->LocalPosition().XY();
    }
    for (int axis : {0, 1}) {
        // A content smaller than the view is taken to be as large as the view, and its pivot
        // decides where the room goes. With a pivot at the top, 300 in a view of 400 gets all 100
        // below it and so rests at the top.
        float lack = std::max((boxes.view.Size() - (boxes.contentMax - boxes.contentMin))[axis], 0.f);
        boxes.contentMin[axis] -= lack * pivot[axis];
        boxes.contentMax[axis] += lack * (1 - pivot[axis]);
    }
    return boxes;
}

Vec2 ScrollView::WayBack(const Boxes& boxes, Vec2 move) const {
    Vec2 back;
    for (int axis : {0, 1}) {
        if (!Scrolls(axis) || Ends == ScrollEnds::Unrestricted) continue;
        float gapBefore = (boxes.contentMin + move - boxes.view.Min())[axis];
        float gapAfter = (boxes.view.Max() - boxes.contentMax - move)[axis];
        // The box is at least as large as the view, so just one end can leave a gap. A low edge at
        // -20 that moves by 50 opens a gap of 30 and gives -30.
        back[axis] = gapBefore > Tolerance ? -gapBefore : gapAfter > Tolerance ? gapAfter : 0;
    }
    return back;
}

void ScrollView::MoveContentTo(Vec2 position) {
    Vec2 present = Content()->AnchoredPosition();
    Content()->SetAnchoredPosition({Horizontal ? position.x : present.x, Vertical ? position.y : present.y});
}

void ScrollView::FollowFinger(float seconds) {
    Vec2 position = Content()->AnchoredPosition();
    Vec2 speed = (position - std::exchange(_lastPosition, position)) / seconds;
    // Blends the speeds, so that one uneven frame does not decide the flick: a frame of 0.02
    // seconds counts for a fifth.
    _velocity = Inertia ? Lerp(_velocity, speed, Clamp01(seconds * 10)) : Vec2{};
}

void ScrollView::Coast(float seconds) {
    Boxes boxes = MeasureBoxes();
    Vec2 back = WayBack(boxes, {}), move;
    for (int axis : {0, 1}) {
        float& speed = _velocity[axis];
        // The spring works without inertia too, or a content let go beyond an end would stay
        // there.
        if (Ends == ScrollEnds::Elastic && back[axis] != 0) {
            move[axis] = SpringStep(back[axis], speed, Elasticity, seconds);
        } else {
            // The rate is the share of speed left after a second, so 0.5 halves it in that time at
            // any frame rate.
            speed *= std::pow(DecelerationRate, seconds);
            if (!Inertia || !Scrolls(axis) || std::abs(speed) < RestingSpeed) speed = 0;
            move[axis] = speed * seconds;
        }
    }
    if (Ends == ScrollEnds::Clamped) {
        // Cuts the movement at the end, and takes the speed only from the axis that hit it.
        back = WayBack(boxes, move);
        move += back;
        _velocity = {back.x == 0 ? _velocity.x : 0, back.y == 0 ? _velocity.y : 0};
    }
    MoveContentTo(Content()->AnchoredPosition() + move);
}

void ScrollView::GlideOn(float seconds) {
    _glide->elapsed += seconds;
    float t = _glide->duration > 0 ? Clamp01(_glide->elapsed / _glide->duration) : 1;
    float share = t < 0.5f ? 4 * t * t * t : 1 + 4 * (t - 1) * (t - 1) * (t - 1);
    // Eased over the way that is left, not the whole way, so a content shifted meanwhile still
    // arrives at the end. The share reaches 1 with the time, and a duration of 0 arrives at once.
    Vec2 position = Lerp(Content()->AnchoredPosition(), _glide->end, share);
    if ((position - _glide->end).Length() <= 1) position = std::exchange(_glide, std::nullopt)->end;
    MoveContentTo(position);
    _lastPosition = position;
}

void ScrollView::ReportRest() {
    Vec2 position = _reported.Normalized();
    // A rest at the same position as the last one is not reported again.
    if (std::exchange(_lastRest, position) != position) CameToRest(position);
}

ScrollbarVisibility ScrollView::Visibility(int axis) const {
    return axis ? VerticalScrollbarVisibility : HorizontalScrollbarVisibility;
}

// The vertical bar stands at the right, the horizontal one at the bottom.
void ScrollView::MakeRoomForScrollbars() {
    auto givesRoom = [this](int axis) {
        // The bar and the viewport must be children of this object, since their anchors and
        // offsets are set against the same rectangle.
        return Visibility(axis) == ScrollbarVisibility::AutoHideAndExpandViewport && Bar(axis) &&
               Bar(axis)->Owner()->Parent() == Owner() && Viewport()->Parent() == GetTransform();
    };
    if (!givesRoom(0) && !givesRoom(1)) return;

    Vec2 spare = GetTransform()->Size() - Content()->Size(), taken;
    // One bar's room may make the other needed.
    for (int axis : {1, 0, 1}) {
        // In a panel of 400 by 400, a content of 390 by 600 needs the vertical bar. If that takes
        // 20, the width lacks 10 and the horizontal bar is needed too.
        if (!givesRoom(axis) || !Scrolls(axis) || spare[axis] - taken[axis] >= -Tolerance) continue;
        float spacing = axis ? VerticalScrollbarSpacing : HorizontalScrollbarSpacing;
        taken[1 - axis] = Bar(axis)->GetTransform()->Size()[1 - axis] + spacing;
    }
    Viewport()->SetAnchors({0, 0}, {1, 1});
    Viewport()->SetOffsets({0, taken.y}, {-taken.x, 0});
    // Each bar ends where the other one's room begins, which leaves the corner free.
    if (givesRoom(0)) Stretch(*Bar(0)->GetTransform(), 0, 0, taken.x);
    if (givesRoom(1)) Stretch(*Bar(1)->GetTransform(), 1, taken.y, 0);
}

void ScrollView::ShowScrollbars(const Boxes& boxes) {
    for (int axis : {0, 1}) {
        auto bar = Bar(axis);
        if (!bar) continue;
        float view = boxes.view.Size()[axis], whole = view + boxes.Travel(axis);
        // The handle shrinks while the content is beyond an end: a view of 400 out of 1000 gives
        // 0.4, and 0.3 when pulled 100 too far.
        bar->SetSize(whole > 0 ? (view - std::abs(WayBack(boxes, {})[axis])) / whole : 1);
        // A notification would come back through SetNormalized and stop the movement being shown.
        bar->SetValueWithoutNotify(boxes.Normalized()[axis]);
        if (Visibility(axis) != ScrollbarVisibility::Permanent) bar->Owner()->SetActive(boxes.Travel(axis) > 0);
    }
}

} // namespace Engine
