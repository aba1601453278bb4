/*
 * Turns wheel notches and the changing distance of two fingers into a cell size for a grid. Both
 * end in SetCellSize, which clamps the size and keeps it as the target; the grid takes it at once,
 * or with smoothing moves nearer to it in each Update. Init has to run first, as it looks up the
 * scroll view and records the size that ResetCellSize goes back to.
 */
#include "Tovrin/Scripts/Views/InGame/SongQuizView/Panels/EmojiAtlasPanel/GridLayoutScaler.h"
#include "engine/render/Screen.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/input/Input.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Tovrin {

void GridLayoutScaler::Init() {
    _scrollRect = Owner()->GetInChildren<ScrollView>(Search::IncludeInactive);
    if (!gridLayoutGroup) gridLayoutGroup = Get<GridGroup>();
    if (!gridLayoutGroup) Log::Error("GridLayoutScaler: 没有找到Grid Layout Group组件！");
    _targetCellSize = _oriCellSize = GetCurrentCellSize();
    useSmoothZoom = false;
}

void GridLayoutScaler::ResetCellSize() {
    // The range comes first, since SetCellSize clamps to it.
    SetZoomRange(_oriCellSize.x, Screen::Height());
    SetCellSize(_oriCellSize);
}

void GridLayoutScaler::SetZoomRange(float min, float max) {
    minCellSize = std::max(10.f, min);
    // Keeps the bounds in order for std::clamp: a range of 50 to 20 becomes 50 to 60.
    maxCellSize = std::max(minCellSize + 10, max);
    _targetCellSize = ClampCellSize(_targetCellSize);
}

void GridLayoutScaler::SetCellSize(Vec2 size) {
    if (!gridLayoutGroup) return;
    _targetCellSize = ClampCellSize(size);
    if (!useSmoothZoom) gridLayoutGroup->SetCellSize(_targetCellSize);
}

Vec2 GridLayoutScaler::ClampCellSize(Vec2 size) const {
    return {std::clamp(size.x, minCellSize, maxCellSize), std::clamp(size.y, minCellSize, maxCellSize)};
}

void GridLayoutScaler::EnsureContentVisible() {
    if (!_scrollRect) return;
    Vec2 position = _scrollRect->NormalizedPosition();
    _scrollRect->SetNormalizedPosition({Clamp01(position.x), Clamp01(position.y)});
}

void GridLayoutScaler::Update() {
    constexpr float Notch = 0.1f;
    // With the default speeds one notch gives 1 * 0.1 * 10 * 0.5 = 0.5, so cells of 100 grow to
    // 150.
    if (float notches = Input::Wheel().y) ApplyZoom(notches * Notch * mouseWheelSensitivity * zoomSpeed);
    FollowPinch();
    if (_scrollRect) _scrollRect->Horizontal = _scrollRect->Vertical = !IsZooming();
    if (IsZooming()) EnsureContentVisible();
    if (!useSmoothZoom || !gridLayoutGroup) return;
    Vec2 size = GetCurrentCellSize();
    // At most 1, so a long frame lands on the target and not beyond it.
    float step = Clamp01(float(frame.DeltaTime()) / smoothTime);
    gridLayoutGroup->SetCellSize(size + (_targetCellSize - size) * step);
}

void GridLayoutScaler::OnDisable() {
    _fingerDistance.reset();
    _isPinchTouch = false;
}

void GridLayoutScaler::FollowPinch() {
    auto& fingers = Input::Touches();
    // One finger left over from a pinch keeps the flag set.
    _isPinchTouch = fingers.size() > 1 || (_isPinchTouch && !fingers.empty());
    // Forgetting the distance makes the next pinch start from its own first measure, without a
    // jump.
    if (fingers.size() != 2 || fingers[0].Lifted() || fingers[1].Lifted()) return _fingerDistance.reset();
    float distance = (fingers[0].position - fingers[1].position).Length();
    if (_fingerDistance) ApplyZoom((distance - *_fingerDistance) * touchZoomSpeed * zoomSpeed);
    _fingerDistance = distance;
}

} // namespace Tovrin
